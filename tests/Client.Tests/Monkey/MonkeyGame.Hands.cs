/*
 * Turns the player's choices into touches, keys, text, wheel turns and window messages, and lets
 * game time pass after them. Methods such as PressSomething, Walk and TapSomeone draw a target and
 * open a named Step, in which Touch, Drag, Wheel and Hold feed the engine's input. Lag and EndLag
 * swap the handlers on FrameLoop.Stepping and share _lagSteps. LoseConnection ends a lag first,
 * then disturbs the pipe before it cuts it.
 */
using System.Net.Sockets;
using System.Numerics;
using Engine;
using VYRClient;

namespace ClientTests;

// The player's actions, all through the engine's input, and trouble with the connection.
sealed partial class MonkeyGame
{
    /// <summary>
    /// Repeated entries weigh a draw: E fills three of the ten places.
    /// </summary>
    static readonly Key[] Keys = [Key.E, Key.E, Key.E, Key.D1, Key.D2, Key.D3, Key.D4, Key.Space, Key.Enter, Key.Tab];
    static readonly Key[] Directions = [Key.W, Key.A, Key.S, Key.D];

    /// <summary>
    /// Mixes names and guilds with input that is hard to parse: open brackets and braces, format
    /// marks, a number beyond 64 bits, chat commands, characters outside ASCII and a very long
    /// line.
    /// </summary>
    static readonly string[] Words =
    [
        "Aldric", "Brenna", "Dalia", "Starfall", "Wardens", "Hero", "STARHOLLOW", "별빛", "星光", "axe", "a", " ", "0", "1", "7", "-1", "250", "99999999999999999999",
        "[ff0000]red[-]", "[", "{9}", "{", "%s \\ \" ' <b>", "/w Aldric hello", "/", "😀", "Good evening to all of you, and may this line be longer than any field that it is typed into",
    ];

    int _lagSteps;

    /// <summary>
    /// Reads the screen's size at each use, since ChangeWindow changes it. Next leaves out its
    /// upper bound, so x runs from 0 to Width - 1.
    /// </summary>
    Vector2 AnyPixel => new(_dice.Next(Screen.Width), _dice.Next(Screen.Height));

    void PressSomething(Func<string, bool>? isWanted = null, bool isPatient = false)
    {
        // If no target suits, a second passes instead, so the call still takes a step and game
        // time moves on.
        if (_chooser.Choose(isWanted ?? (_ => true), isPatient) is not var (name, target, pixel))
        {
            Wait(1);
            return;
        }
        if (target.GetComponent<InputField>() != null)
        {
            TypeInto(name, pixel);
            return;
        }
        // A filter without patience yields 0 and so a plain click, as for the message box in
        // LoseConnection. Otherwise, of 100 draws, 82 click, 8 double click, 4 hold, 4 drag and 2
        // turn the wheel.
        switch (isWanted is null || isPatient ? _dice.Next(100) : 0)
        {
            case < 82: Step($"click {name}", () => Touch(pixel)); break;
            case < 90: Step($"double click {name}", () => Touch(pixel, times: 2)); break;
            case < 94: Step($"hold {name}", () => Touch(pixel, seconds: 1.2f)); break;
            // Half of the drags go 250 pixels along one axis, which can end outside the screen.
            case < 98: Step($"drag {name}", () => Drag(pixel, OneIn(2) ? AnyPixel : pixel + 250 * OneOf([Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY]))); break;
            default: Step($"wheel over {name}", () => Wheel(pixel)); break;
        }
    }

    void TypeInto(string name, Vector2 pixel)
    {
        var text = OneIn(3) ? $"Name{_dice.Next(1000)}" : OneOf(Words);
        Step($"type \"{text}\" into {name}", () =>
        {
            Touch(pixel);
            // Either keeps the old text or presses backspace twelve times, so the new text may
            // join what is left of a longer one.
            for (var i = OneOf([0, 12]); i > 0; i--)
                Hold(Key.Backspace, Frame);
            Input.FeedText(text);
            Pass(Frame);
            if (OneIn(2))
                Hold(Key.Enter, Frame);
            Settle();
        });
    }

    void Strike(Key key) => Step($"key {key}", () =>
    {
        Hold(key, Frame);
        Settle();
    });

    void Walk()
    {
        var key = OneOf(Directions);
        Step($"walk {key}", () => Hold(key, _dice.Next(1, 30) * 0.1f));
    }

    void TapSomeone()
    {
        // Keeps only actors within 20 units for which the client has a figure, because Tap needs
        // one to aim at. With no hero or nobody near, a random pixel is tapped.
        var near = IsHeroAbout ? Player.Zone.Actors.Where(actor => actor.DistanceTo(Player.Actor) < 20 && Zone.FindCharacterByZid(actor.Id) != null).ToList() : [];
        if (near.Count == 0)
            TapAt(AnyPixel);
        else
            Tap(Shown(OneOf(near)));
    }

    /// <summary>Taps a character up to three times. The first tap selects it, the second talks or attacks.</summary>
    void Tap(ZoneCharacterControl target) => Step($"tap character {target.GetCharacterAi().charId}", () =>
    {
        // The target is checked and its pixel computed again before each tap, because time passes
        // during a touch and the character may move, vanish or leave with its zone. The aim is
        // half the pick height above its position.
        for (var taps = _dice.Next(1, 4); taps > 0 && Stage.IsPlaying && target != null && target.Object.ActiveInHierarchy; taps--)
            Touch(ZoneCameraMain.Instance.mainCam!.WorldToScreen(target.Transform.Position + Vector3.UnitY * target.GetCharacterAi().PickHeight / 2).AsVector2());
        Pass(1.5f);
    });

    void TapAt(Vector2 pixel) => Step($"tap {pixel}", () => Touch(pixel));

    void DragAnywhere()
    {
        var from = AnyPixel;
        var to = AnyPixel;
        Step($"drag {from} to {to}", () => Drag(from, to));
    }

    void Wait(float seconds) => Step($"wait {seconds} s", () => Pass(seconds));

    /// <summary>Stops the server during the player's next few actions.</summary>
    void Lag()
    {
        // A second swap of the handlers would add LetTimePass twice and make the clock run at
        // double speed.
        if (_lagSteps > 0)
            return;
        FrameLoop.Stepping -= Servers.Step;
        // Only the server's work stops. Its clock must go on with the frames, so LetTimePass takes
        // over that part.
        FrameLoop.Stepping += LetTimePass;
        _lagSteps = _dice.Next(2, 6);
        Step($"lag for {_lagSteps - 1} steps", static () => { });
    }

    void LetTimePass(float seconds) => Servers.Clock.Advance(TimeSpan.FromSeconds(seconds));

    void EndLag()
    {
        _lagSteps = 0;
        FrameLoop.Stepping -= LetTimePass;
        // Removing a handler that is not there does nothing. Servers.Step is thus attached exactly
        // once afterwards, whether or not a lag was running, as when LoseConnection calls this.
        FrameLoop.Stepping -= Servers.Step;
        FrameLoop.Stepping += Servers.Step;
    }

    /// <summary>Drops the last requests or the replies to them, cuts the connection, and usually confirms the message box.</summary>
    void LoseConnection()
    {
        EndLag();
        // The presses below may bring a new connection. The flags must be cleared on the pipe that
        // got them, and a new pipe is not cut.
        var pipe = Pipe;
        var losesAnswers = OneIn(2);
        Step(losesAnswers ? "no answer comes through any more" : "the server hears nothing any more", () =>
        {
            pipe.IsMute = losesAnswers;
            pipe.IsDeaf = !losesAnswers;
            Pass(2 * Frame);
        });
        for (var presses = _dice.Next(3); presses > 0; presses--)
            PressSomething();
        pipe.IsMute = pipe.IsDeaf = false;
        if (pipe != Pipe || !NetworkManager.Instance.IsConnected)
            return;
        _chooser.LookAway();
        Step("the connection is lost", () =>
        {
            Pipe.Cut(OneIn(2) ? SocketError.ConnectionReset : null);
            Pass(0.5f);
        });
        if (!OneIn(4))
            PressSomething(name => name.Contains("btn_ok"));
    }

    void ChangeWindow()
    {
        var (width, height) = OneOf([(1920, 1080), (1440, 1080), (1280, 720), (2560, 1080)]);
        Step($"the window is left, and comes back as {width} x {height}", () =>
        {
            // Focus goes before the pause and comes back after it, and the new size arrives while
            // the game is paused.
            App.TellFocused(false);
            App.TellPaused(true);
            Pass(0.3f);
            Screen.TellSize(width, height);
            App.TellPaused(false);
            App.TellFocused(true);
            Settle();
        });
    }

    void Touch(Vector2 pixel, int times = 1, float seconds = Frame)
    {
        for (var i = 0; i < times; i++)
        {
            Input.FeedTouch(Engine.Touch.LeftButton, pixel, down: true);
            // With two touches, the frame after the release keeps them apart as separate presses.
            Pass(seconds);
            Input.FeedTouch(Engine.Touch.LeftButton, pixel, down: false);
            Pass(Frame);
        }
        Settle();
    }

    void Drag(Vector2 from, Vector2 to)
    {
        const int strokes = 5;
        // Runs for i = 0 to 6: the finger is down at 0, 0.2, 0.4, 0.6, 0.8 and 1 of the way, then
        // is lifted at the end point, where Min holds 6/5 at 1.
        for (var i = 0; i <= strokes + 1; i++)
        {
            Input.FeedTouch(Engine.Touch.LeftButton, Vector2.Lerp(from, to, Math.Min(1f, (float)i / strokes)), i <= strokes);
            Pass(Frame);
        }
        Settle();
    }

    void Wheel(Vector2 pixel)
    {
        Input.FeedPointer(pixel);
        Input.FeedWheel(_dice.Next(-12, 6));
        Settle();
    }

    /// <summary>
    /// Does not settle, so that repeated keys follow closely. Callers that need windows to open
    /// call Settle themselves.
    /// </summary>
    void Hold(Key key, float seconds)
    {
        Input.FeedKey(key, down: true);
        Pass(seconds);
        Input.FeedKey(key, down: false);
        Pass(Frame);
    }

    /// <summary>Waits until windows have opened, but now and then only for one frame.</summary>
    void Settle() => Pass(OneIn(8) ? Frame : 0.25f);
}
