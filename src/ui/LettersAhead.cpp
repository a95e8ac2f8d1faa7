/*
 * Lays out the 94 characters from '!' to '~' one by one, plain and then bold, which spreads the
 * work over 188 frames.
 */
#include "ui/LettersAhead.h"

#include "engine/draw/TextLayout.h"

Engine::Routine UI2::DrawLettersAhead() {
    for (char letter = '!'; letter <= '~'; ++letter)
        for (const bool isBold : {false, true}) {
            const Engine::TextStyle style{.Bold = isBold, .Marks = false};
            Engine::TextLayout({&letter, 1}, style, {}).Pieces();
            co_yield Engine::NextFrame();
        }
}
