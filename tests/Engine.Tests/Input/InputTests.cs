/*
 * Checks how queued input reaches a game frame by frame. The tests queue events on an InputSource,
 * engine.Step plays a frame, and the static Input then shows that frame's state. Events that would
 * blur a click or a tap wait for a later Step, so the number of Steps matters. While an
 * OnScreenKeyboard is open, typing and keys go to its text instead of the game.
 */
namespace Vaskel.Tests;

public sealed class InputTests : IDisposable
{
    readonly Engine engine = new();
    readonly InputSource player;

    public InputTests() => player = engine.Add(new InputSource());

    public void Dispose() => engine.Dispose();

    [Fact]
    public void The_mouses_motion_adds_up_within_a_frame_but_what_follows_a_click_waits_for_the_next()
    {
        player.MoveMouse(new(3, 1));
        player.MoveMouse(new(4, 1));
        player.PressButton();
        player.MoveMouse(new(50, 0));

        // The first frame sums the motion before the click, (3, 1) + (4, 1), the second has the
        // motion after it, and the third is back at zero.
        foreach (var expected in new Vector2[] { new(7, 2), new(50, 0), default })
        {
            engine.Step();
            Assert.Equal(expected, Input.PointerMotion);
        }
    }

    [Fact]
    public void A_click_within_one_frame_is_pressed_in_one_and_released_in_the_next_where_it_happened()
    {
        player.MovePointer(new(10, 20));
        player.PressButton();
        player.MovePointer(new(500, 20));
        player.ReleaseButton();

        engine.Step();
        Assert.True(Input.ButtonPressed(0) && Input.ButtonHeld(0) && !Input.ButtonReleased(0));
        // The pointer stays where the button went down, although the move to 500 is already
        // queued.
        Assert.Equal(new Vector2(10, 20), Input.Pointer);

        engine.Step();
        Assert.True(Input.ButtonReleased(0) && !Input.ButtonHeld(0) && !Input.ButtonPressed(0));
        Assert.Equal(new Vector2(500, 20), Input.Pointer);

        engine.Step();
        Assert.False(Input.ButtonReleased(0));
    }

    [Fact]
    public void What_is_typed_right_after_a_click_goes_into_the_field_that_the_click_opens()
    {
        player.PressButton();
        player.ReleaseButton();
        player.Type("Ilka");

        // Press and release take a frame each. The text is still waiting after both, so a field
        // opened only now receives it.
        engine.Step();
        engine.Step();
        var field = OnScreenKeyboard.Open();
        engine.Step();

        Assert.Equal("Ilka", field.Text);
    }

    [Fact]
    public void A_held_key_is_pressed_once_and_moves_its_axis()
    {
        player.PressKey(Key.D);
        engine.Step();
        Assert.True(Input.KeyPressed(Key.D));
        Assert.Equal(1, Input.Horizontal);

        player.PressKey(Key.D); // the keyboard repeats
        engine.Step();
        Assert.True(Input.KeyHeld(Key.D) && !Input.KeyPressed(Key.D));

        // D counts 1 and Left counts -1, so holding both gives 0.
        player.PressKey(Key.Left);
        engine.Step();
        Assert.Equal(0, Input.Horizontal);
    }

    [Fact]
    public void Turns_of_the_wheel_add_up_within_a_frame_and_end_with_it()
    {
        player.Scroll(1);
        player.Scroll(2);
        engine.Step();
        Assert.Equal(3, Input.Scroll);
        engine.Step();
        Assert.Equal(0, Input.Scroll);
    }

    [Fact]
    public void A_finger_is_listed_from_the_frame_it_comes_down_through_the_frame_it_goes()
    {
        player.BeginTouch(3, new(100, 100));
        player.MoveTouch(3, new(110, 100));
        player.MoveTouch(3, new(130, 100));
        engine.Step(0.02f);
        // The frame of the landing shows the first position only; both moves wait, so they can't
        // hide where the finger came down.
        Assert.Equal(new Touch(3, new(100, 100), default, 0, TouchPhase.Began, 1, 1), Input.Touches[0]);

        engine.Step(0.05f);
        // The two moves have become one of 130 - 100 = 30, and the time is the length of this
        // Step.
        Assert.Equal(new Touch(3, new(130, 100), new(30, 0), 0.05f, TouchPhase.Moved, 1, 1), Input.Touches[0]);

        engine.Step(0.02f);
        Assert.Equal(TouchPhase.Stationary, Input.Touches[0].Phase);
        Assert.Equal(default, Input.Touches[0].DeltaPosition);

        player.EndTouch(3, new(130, 100));
        player.BeginTouch(3, new(5, 5)); // the next tap gets the same number
        engine.Step();
        // The old finger is shown as ended before the new one with its number appears, so a frame
        // never lists the two together.
        Assert.Equal(TouchPhase.Ended, Assert.Single(Input.Touches.ToArray()).Phase);
        engine.Step();
        Assert.Equal((TouchPhase.Began, new Vector2(5, 5)), (Input.Touches[0].Phase, Input.Touches[0].Position));
    }

    [Fact]
    public void The_first_finger_points_like_a_mouse_and_the_others_do_not()
    {
        player.BeginTouch(0, new(100, 100));
        player.BeginTouch(1, new(300, 100));
        engine.Step();
        Assert.Equal(new Vector2(100, 100), Input.Pointer);
        Assert.True(Input.ButtonPressed(0) && Input.TouchInUse);

        player.EndTouch(0, new(100, 100));
        engine.Step();
        player.MoveTouch(1, new(310, 100));
        engine.Step();
        // The second finger does not take over the pointer when the first has gone.
        Assert.Equal(new Vector2(100, 100), Input.Pointer);
        Assert.False(Input.ButtonHeld(0));

        player.EndTouch(1, new(310, 100));
        // One Step shows the finger as ended, the next no longer lists it.
        engine.Step();
        engine.Step();
        player.PressButton();
        engine.Step();
        Assert.False(Input.TouchInUse);
    }

    [Fact]
    public void What_is_typed_edits_the_open_keyboards_text_and_the_game_hears_no_keys()
    {
        var keyboard = OnScreenKeyboard.Open("Ann");
        player.PressKey(Key.A);
        player.Type("a\t\uFFFD👍🏽");
        player.PressKey(Key.Backspace);
        engine.Step();
        // The tab became a space, U+FFFD was dropped, and Backspace took the thumb together with
        // its skin tone. Key.A adds no letter by itself; only Type does.
        Assert.Equal("Anna ", keyboard.Text);
        Assert.False(Input.KeyPressed(Key.A));

        player.PressKey(Key.Escape);
        engine.Step();
        // The keyboard is still active in the frame that cancels it, so a game can see the answer.
        Assert.True(keyboard is { Active: true, Cancelled: true, Done: false });
        Assert.False(Input.KeyPressed(Key.Escape)); // or the screen behind it would close too
    }

    [Fact]
    public void The_text_can_be_mended_anywhere_a_whole_letter_at_a_time()
    {
        var keyboard = OnScreenKeyboard.Open("Hello wrld👍🏽");
        // Four steps left pass the thumb, d, l and r, so the o lands behind the w.
        Press(Key.Left, Key.Left, Key.Left, Key.Left);
        player.Type("o");
        // The first Delete takes the thumb, the second finds nothing at the end. At the start Left
        // and Backspace do nothing, Delete takes the H, and Right passes the e, where the a goes
        // in.
        Press(Key.End, Key.Left, Key.Delete, Key.Delete, Key.Home, Key.Left, Key.Backspace, Key.Delete, Key.Right);
        player.Type("a");
        engine.Step();
        Assert.Equal(("eallo world", 2), (keyboard.Text, keyboard.Cursor));
    }

    /// <summary>
    /// Combining marks go one at a time and leave their letter, while a thumb with its skin tone, a
    /// flag made of two code points and a keycap made of three go as a whole.
    /// </summary>
    [Theory]
    [InlineData("हया", "हय")] // Hindi: only the vowel
    [InlineData("e\u0301", "e")]
    [InlineData("a👍🏽", "a")]
    [InlineData("a🇸🇪", "a")]
    [InlineData("a1\uFE0F\u20E3", "a")]
    public void Backspace_takes_the_last_sign_and_a_picture_as_a_whole(string text, string left)
    {
        var keyboard = OnScreenKeyboard.Open(text);
        Press(Key.Backspace);
        engine.Step();
        Assert.Equal(left, keyboard.Text);
    }

    [Fact]
    public void Control_moves_and_deletes_by_words_and_a_single_line_has_its_ends_above_and_below()
    {
        var keyboard = OnScreenKeyboard.Open("Wait, 北京  for me");
        player.PressKey(Key.LeftControl);
        // Goes to the start of "me", then of "for", and deletes the word before it with both
        // spaces, leaving "Wait, for me".
        Press(Key.Left, Key.Left, Key.Backspace);
        player.Type("1");
        // Right stops at the start of "me", not at the end of "for", so Delete leaves the space;
        // the last Right is already at the end.
        Press(Key.Right, Key.Delete, Key.Right);
        player.Type("2\r\n3"); // as it comes from the clipboard
        engine.Step();
        // The line break of two characters became a single space.
        Assert.Equal("Wait, 1for 2 3", keyboard.Text);

        player.ReleaseKey(Key.LeftControl);
        // Without Control, Delete and Backspace take one character each: the W at the start and
        // the 3 at the end.
        Press(Key.Up, Key.Delete, Key.Down, Key.Backspace);
        engine.Step();
        Assert.Equal("ait, 1for 2 ", keyboard.Text);

        keyboard.Text = "";
        // On an empty text none of these may fail or move the cursor off 0.
        Press(Key.Left, Key.Right, Key.Backspace, Key.Delete);
        engine.Step();
        Assert.Equal(("", 0), (keyboard.Text, keyboard.Cursor));
    }

    [Fact]
    public void What_is_selected_gives_way_to_what_is_typed_and_undo_brings_it_back()
    {
        var keyboard = OnScreenKeyboard.Open("over the hill");
        player.Do(TextCommand.SelectAll);
        player.Do(TextCommand.Copy);
        player.Type("u");
        player.Type("p");
        engine.Step();
        Assert.Equal(("up", "over the hill"), (keyboard.Text, Clipboard.Read()));

        // Letters typed in a row are undone in one go, together with the selection they replaced.
        player.Do(TextCommand.Undo);
        engine.Step();
        Assert.Equal("over the hill", keyboard.Text);

        Press(Key.Left);
        player.PressKey(Key.LeftShift);
        Press(Key.Home);
        player.ReleaseKey(Key.LeftShift);
        engine.Step();
        // The text has 13 characters. Undo left the cursor behind the last, Left took it to 12,
        // and Shift with Home selects from there to the start.
        Assert.Equal((0, 12), keyboard.Selection);
        Press(Key.Delete);
        player.Do(TextCommand.Undo);
        player.Do(TextCommand.Undo); // there is nothing more
        Press(Key.End, Key.Backspace);
        engine.Step();
        Assert.Equal("over the hil", keyboard.Text);
    }

    /// <summary>
    /// Queues a press and a release for each key. An open keyboard takes the whole run in one Step,
    /// unlike a click, whose release waits for the next frame.
    /// </summary>
    void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            player.PressKey(key);
            player.ReleaseKey(key);
        }
    }

    [Fact]
    public void A_key_that_stays_down_is_not_heard_again_by_whoever_reads_keys_next()
    {
        player.PressKey(Key.Return);
        engine.Step();
        var keyboard = OnScreenKeyboard.Open("Ann");
        player.PressKey(Key.Return); // the system repeats it
        player.PressKey(Key.Escape);
        engine.Step();
        // Return was down before the keyboard opened, so its repeat must not confirm the text,
        // while the fresh Escape does cancel it.
        Assert.True(keyboard is { Done: false, Cancelled: true });

        player.PressKey(Key.Escape);
        engine.Step();
        // The same holds the other way round: the Escape that the keyboard used is still down, and
        // the game hears it only after a release and a new press.
        Assert.False(Input.KeyPressed(Key.Escape));

        player.ReleaseKey(Key.Escape);
        player.PressKey(Key.Escape);
        engine.Step();
        Assert.True(Input.KeyPressed(Key.Escape));
    }

    [Fact]
    public void A_click_closes_the_keyboard_without_an_answer()
    {
        var keyboard = OnScreenKeyboard.Open();
        player.PressButton();
        engine.Step();

        Assert.True(keyboard is { Active: false, Cancelled: false, Done: false });
    }
}
