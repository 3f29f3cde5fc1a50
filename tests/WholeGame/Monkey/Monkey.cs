/*
 * Runs the whole game with random input and stops at the first thing that Watch objects to. Play
 * cuts the time into stretches; in each, Act does one deed and Watch checks the game after it. A
 * stretch ends with a kill and a new start, often after a comparison of the cards with the
 * server's. Choices come from one seeded Random, so a draw added or left out anywhere changes
 * everything that follows it. Each deed is noted before it is done, which gives a failure its
 * history.
 */
using static MenuController.MenuModes;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>
/// Plays without a thought: it clicks, mostly on what takes clicks, drags, scrolls, types and presses keys, while the network
/// is bad and the program gets killed. The same seed does the same again.
/// </summary>
sealed partial class Monkey : IDisposable
{
    const int DeedsInAFailure = 40;

    static readonly Key[] keys =
    [
        Key.Return,
        Key.Tab,
        Key.Space,
        Key.Backspace,
        Key.R,
        Key.T,
        Key.Digit1,
        Key.Digit2,
        Key.Up,
        Key.Down,
        Key.Left,
        Key.Right,
    ];

    readonly WholeGame game;
    readonly string name;
    readonly Random chance;
    /// <summary>
    /// Has a Random of its own with the same seed, so the number of requests doesn't shift the
    /// choice of deeds.
    /// </summary>
    readonly BadLine line;
    readonly List<string> deeds = [];

    /// <param name="player">Whether he is "new", "half-way" through the campaign, or has "finished" it.</param>
    /// <param name="equip">Gives the engine more than a test needs, such as a window.</param>
    public Monkey(string player, int seed, Action<Engine>? equip = null)
    {
        name = $"{player}, seed {seed}";
        chance = new Random(seed);
        line = new BadLine(new Random(seed));
        // The game starts on a good line; Play breaks it later.
        line.Mend();
        game = player == "new" ? InFirstMission(equip) : InMainMenu(guided: false, equip);
        game.LeastFault = LogKind.Error;
        game.Tolerate(FaultsOfTheLine);
        if (player == "new")
            return;
        TutorialManager.Instance.ConsumeAndClear("enterName");
        // Whole numbers, rounded down: of 21 missions, "half-way" gets 10 and "finished" all 21.
        var missions = CampaignMission.All.Count / (player == "finished" ? 1 : 2);
        game.Credit(3, CampaignMission.All.Take(missions));
    }

    /// <summary>Hears of each thing that it does.</summary>
    public Action<string>? Tells { get; init; }

    public void Dispose()
    {
        line.Dispose();
        game.Dispose();
    }

    /// <summary>For so many minutes of the game. Every few of them the program is killed, whatever it is doing.</summary>
    public void Play(float minutes)
    {
        // With 5 minutes, 300 s are left; draws of 200 and 150 give stretches of 200 s and 100 s,
        // as the last is cut to what remains.
        for (var left = minutes * 60; left > 0; )
        {
            // Needed in each round, because CompareBalances mends the line and leaves it so.
            line.Break();
            var seconds = MathF.Min(left, chance.Next(20, 240));
            left -= seconds;
            for (var end = Time.PreciseUnscaledNow + seconds; Time.PreciseUnscaledNow < end; )
            {
                Act();
                Watch();
            }
            // The last stretch is always compared, the others half of the time, so some kills also
            // hit requests on their way.
            if (left <= 0 || chance.Next(2) == 0)
                CompareBalances();
            Note("kills the program");
            game.KillAndStart();
            // The waits and counts belong to the run that was killed and would raise false alarms
            // in the new one.
            ForgetWaits();
        }
    }

    /// <summary>
    /// An alert comes before all else. While the game holds the mouse, three deeds in four are
    /// fighting and the fourth goes to the menus.
    /// </summary>
    void Act()
    {
        if (SystemAlert.Open is { } alert)
            Answer(alert);
        else if (Ulvar.InputManager.MouseIsTaken && chance.Next(4) > 0)
            Fight();
        else
            UseMenus();
        // One time in ten it waits 3 s, three times not at all, otherwise less than a second.
        game.Wait(
            chance.Next(10) switch
            {
                0 => 3,
                < 4 => 0,
                _ => chance.NextSingle(),
            }
        );
    }

    void Answer(SystemAlert alert)
    {
        var quit = TextManager.Msg("SRVERR_BTN_Quit"); // in whatever language was clicked
        var stays = alert.Buttons.TakeWhile(button => button != quit).Count();
        // With "Retry" and "Quit", stays is 1 and only 0 can come up. With one button and no
        // "Quit", it is -1 or 0, where -1 dismisses the alert.
        var button = chance.Next(stays < alert.Buttons.Count ? 0 : -1, stays); // closing it may end the game too
        Note($"answers \"{alert.Text}\" with {(button < 0 ? "nothing" : alert.Buttons[button])}");
        if (button < 0)
            alert.Dismiss();
        else
            alert.Press(alert.Buttons[button]);
    }

    void Fight()
    {
        var enemies = ScenarioManager.Instance!.spawnList.FindAll(static spawn =>
            spawn.GetBrain() is { } brain && brain.IsEnemy() && !brain.IsDead()
        );
        // Without enemies the first case fails and its numbers fall to the next, so six in eight
        // are blind shots instead of two.
        switch (chance.Next(8))
        {
            case < 4 when enemies.Count > 0:
                var enemy = enemies[chance.Next(enemies.Count)];
                Note($"shoots at {enemy.instanceID}");
                // Aims anew for up to ten frames, as the enemy moves, and stops early when his
                // character is gone. The shot follows either way.
                for (var frame = 0; frame < 10 && enemy.GetBrain() is { ownerChar: not null } brain; frame++)
                {
                    game.TurnTo(HeadOf(brain));
                    game.Wait(Frame);
                }
                game.Fire();
                break;
            case < 6:
                Note("fires somewhere");
                game.Hands.MoveMouse(new Vector2(chance.Next(-500, 500), chance.Next(-200, 200)));
                game.Fire();
                break;
            default:
                Note("uses the scope");
                game.Hands.PressButton(Input.RightButton);
                game.Wait(Frame);
                game.Hands.ReleaseButton(Input.RightButton);
                break;
        }
    }

    void UseMenus()
    {
        // The bounds add up: 65 in 100 click on a control, 8 anywhere, 7 drag, and so on. With
        // nothing to click on, the 65 go to clicks anywhere.
        switch (chance.Next(100))
        {
            case < 65 when Clickable() is { Count: > 0 } controls:
                var control = controls[chance.Next(controls.Count)];
                Note($"clicks on {Describe(control)}");
                game.ClickAt(WholeGame.MiddleOf(control));
                break;
            case < 73:
                Click(Anywhere());
                break;
            case < 80:
                Drag(Anywhere(), Anywhere());
                break;
            case < 84:
                Note("scrolls");
                game.Hands.MovePointer(Anywhere());
                game.Hands.Scroll(chance.Next(-3, 4));
                break;
            case < 87:
                Note("types");
                game.Type("Ape ");
                break;
            case < 94:
                Press(Key.Escape);
                break;
            default:
                Press(keys[chance.Next(keys.Length)]);
                break;
        }
    }

    void Click(Vector2 place)
    {
        Note($"clicks at {place:0}");
        game.ClickAt(place);
    }

    void Drag(Vector2 from, Vector2 to)
    {
        const int steps = 6;
        Note($"drags from {from:0} to {to:0}");
        game.Hands.MovePointer(from);
        game.Hands.PressButton();
        // Holds still for up to a second first, so both quick drags and long presses occur.
        game.Wait(chance.NextSingle());
        for (var step = 1; step <= steps; step++)
        {
            // Runs from 1/6 to 6/6, so the last move lands exactly on the end.
            game.Hands.MovePointer(Blend.Linear(from, to, (float)step / steps));
            game.Wait(Frame);
        }
        game.Hands.ReleaseButton();
    }

    void Press(Key key)
    {
        Note($"presses {key}");
        game.Press(key);
    }

    /// <summary>
    /// Whole pixels, from 0 to one less than the width or height.
    /// </summary>
    Vector2 Anywhere() => new(chance.Next((int)Screen.Width), chance.Next((int)Screen.Height));

    /// <summary>Whatever would get a click in its middle.</summary>
    static List<UIControl> Clickable() =>
        Shown<UIControl>()
            .Where(static control =>
                control is not UIButton { Operates: false }
                && control.Root?.ActiveCamera() is { Running: true }
                && UIRoot.HitsAt(new Vector3(MiddleOf(control), 0)) is [var hit, ..]
                && hit.element == control
                && UIRoot.CanBeTouched(hit)
            )
            .ToList();

    static string Describe(UIControl control) =>
        $"{control.Name} \"{control.SceneObject.GetBelow<UITextBlock>()?.RichTextStrippedText}\"";

    void Note(string deed)
    {
        // Comes before the deed itself, so that a deed that breaks the game is the last in the
        // list.
        deeds.Add($"{Time.FrameCount, 6} {CurrentScreen}: {deed}");
        Tells?.Invoke(deeds[^1]);
    }
}
