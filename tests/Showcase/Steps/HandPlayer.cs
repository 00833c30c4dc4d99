/*
 * Drives the running client with random input, to find orders that end without a visible result.
 * Play repeats Act until the time is up, and Act first deals with a death prompt or an open
 * window, or else draws an action. Actions are sequences that yield once a frame: methods with
 * yield run only while they are enumerated, but Act, Strike, Walk and ClickSomeone read the game
 * as soon as they are called. Most actions pass through Order, which waits out old messages, plays
 * the input, polls for a message or outcome, and counts the answer. The waiting in Order and
 * ClearMessages also stops at the shared _end.
 */
using System.Collections;
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;
using Gait = VYRShareLib.Pathfinding.Path.eMoveType;

namespace Showcase;

/// <summary>
/// Gives random orders with keys and clicks: walks, turns the camera, attacks, casts, talks and gathers, with auto play on and off. Each order
/// has to be carried out, or refused with a visible message; one without an outcome is logged as an error.
/// </summary>
sealed class HandPlayer(int seed)
{
    /// <summary>Seconds before each order: no player is quicker.</summary>
    const float Breath = 0.25f;
    /// <summary>
    /// In metres. ClickSomeone compares its square, 256, with CalcDistanceFromPC.
    /// </summary>
    const float Reach = 16;

    /// <summary>
    /// Cast works out the slot from a key's distance to D1, so Skills can hold only digit keys from
    /// D1 up.
    /// </summary>
    static readonly Key[] Directions = [Key.W, Key.A, Key.S, Key.D], Skills = [Key.D1, Key.D2, Key.D3, Key.D4];

    /// <summary>
    /// The same seed gives the same numbers, but the state of the game decides which draws are
    /// made, so two runs can still differ.
    /// </summary>
    readonly Random _dice = new(seed);
    /// <summary>
    /// Counts by "order: answer". Being sorted, the summary keeps the answers to one order
    /// together.
    /// </summary>
    readonly SortedDictionary<string, int> _answers = [];
    /// <summary>
    /// The Clock.Time at which play ends, set by Play before the first action.
    /// </summary>
    float _end;

    static ZonePlayer Hand => ZonePlayer.Instance;
    static ZoneCharacterControl Me => ZonePlayer.OwnCharacter!;
    static bool IsFighting => Hand.currentState is ZonePlayer.eState.NormalAttack or ZonePlayer.eState.UseSkill;

    /// <summary>The visible toast, or else the last line of the HUD's chat; null if there is neither.</summary>
    static string? Message
    {
        get
        {
            // A toast hides the chat line, so a refusal shown as a toast is found first.
            if (UIManager.Find<PopupHudMessageBox>() is { Object.ActiveInHierarchy: true } box)
                return box.GetLabel("la_msg");
            var lines = UIManager.Find<WidgetActionBtnBottom>() is { } hud ? hud.GetLabel("lbl_chat") : null;
            // "a\nb" gives "b". Without a line break LastIndexOf returns -1, so the slice starts
            // at 0 and takes the whole text.
            return string.IsNullOrEmpty(lines) ? null : lines[(lines.LastIndexOf('\n') + 1)..];
        }
    }

    public static void AddCommands() => RunCommands.Add("play by hand", static step =>
    {
        // The first word is the seconds, the second an optional seed, which is 1 if left out.
        var player = new HandPlayer(step.Words.Count > 1 ? (int)step.Number(1, "the seed") : 1);
        var frames = player.Play(step.Number(0, "the seconds")).GetEnumerator();
        // Each call plays on to the next yield, and the step is done when the sequence ends.
        return () => !frames.MoveNext();
    });

    IEnumerable Play(float seconds)
    {
        // Tested only between actions, so an action that has begun can run a little past the end.
        for (_end = Clock.Time + seconds; Clock.Time < _end;)
        {
            foreach (var frame in Act())
                yield return frame;
        }
        foreach (var (answer, count) in _answers)
            Log.Info($"{count} x {answer}");
    }

    /// <summary>
    /// Chooses at once and returns the chosen sequence. The checks go from what stops all play to
    /// what only blocks input, and the dice are thrown only if none applies.
    /// </summary>
    IEnumerable Act()
    {
        if (!Stage.IsPlaying)
            return Pass(0.5f);
        // Has to come before the test for open windows, which would answer with Escape.
        if (ScreenQuery.Objects("btn_restartstartpoint").Find(ScreenQuery.CanBePressed) is { } restart)
            return Click(RunCommands.CenterOf(restart.GetInChildren<Widget>()!));
        // Escape closes an open talk or shop.
        if (!Hand.isCanInputcontrol || UIManager.Instance.IsInteraction() || UIManager.Instance.isTalkingNPC || UIManager.Instance.FrontStack() != 0)
            return Press(Key.Escape, 1);
        // Draws 0 to 19, and the first bound above the number wins, so the gap between bounds is
        // the share: 12 to 15 run while acting, 4 in 20, and only 19 toggles auto play.
        return _dice.Next(20) switch
        {
            < 4 => Walk(),
            < 5 => Look(),
            // Not an Order, which must have an outcome: without a target in reach, Tab does nothing.
            < 7 => Press(Key.Tab),
            < 10 => Strike(),
            < 12 => Cast(Skills[_dice.Next(Skills.Length)]),
            < 16 => OnTheRun(_dice.Next(2) == 0 ? Strike() : Cast(Skills[_dice.Next(Skills.Length)])),
            < 18 => ClickSomeone(),
            < 19 => MapWalk(),
            _ => ToggleAutoPlay(),
        };
    }

    IEnumerable Strike()
    {
        // Read when Strike is called, before the key goes down, so that Outcome can tell a new
        // pick from an old one.
        var before = Hand.pickingZCC.Get();
        return Order("E", Press(Key.E), Outcome, patience: 12);

        string? Outcome()
        {
            if (IsFighting)
                return "strikes";
            // A player who was picked already says nothing about this key press, so only a change
            // counts.
            return Hand.pickingZCC.Get() is { } picked && picked != before && picked.GetCharacterAi().IsUser() ? "picks a player" : null;
        }
    }

    /// <summary>Gives an order while holding a walking key, and releases the key before or after the outcome.</summary>
    IEnumerable OnTheRun(IEnumerable order)
    {
        // Order would also wait for an old toast, but with the walking key already held. Clearing
        // first keeps that wait short.
        foreach (var frame in ClearMessages())
            yield return frame;
        var key = Directions[_dice.Next(4)];
        // 0.35 to 2.15 s from now. Order spends the first 0.25 s on its own pause, so the key can
        // go up before, during or after the attack.
        var end = Clock.Time + Breath + _dice.Next(1, 20) * 0.1f;
        Hold(key, isDown: true);
        foreach (var frame in order)
        {
            if (Clock.Time > end)
            {
                Hold(key, isDown: false);
                // Keeps the key from being released again in each later frame.
                end = float.MaxValue;
            }
            yield return frame;
        }
        // Needed when the order ends before the key's time does, or the hero would walk on.
        Hold(key, isDown: false);
        yield return null;
    }

    IEnumerable Walk()
    {
        // Go sets both values once Order has done its waiting; Outcome and HasGone read them
        // afterwards.
        var from = Vector3.Zero;
        var isClosed = false;
        // Go does the waiting itself, up to 4 s, so with no patience Order looks for the outcome
        // just once.
        return Order("walk", Go(), Outcome, patience: 0);

        string? Outcome()
        {
            if (isClosed)
                return "a wall is in the way";
            return HasGone() ? "goes" : null;
        }

        bool HasGone() => Stage.IsPlaying && Me.Transform.Position.Distance2D(from) > 0.3f;

        IEnumerable Go()
        {
            var key = Directions[_dice.Next(4)];
            from = Me.Transform.Position;
            isClosed = !IsOpen(from, key);
            if (isClosed)
                yield break;
            Hold(key, isDown: true);
            // 0.4 to 1.4 s. A hero who first moves after 2 s is past this already, so the key goes
            // up at once. A message also ends the hold.
            var least = Clock.Time + _dice.Next(4, 15) * 0.1f;
            var most = Clock.Time + 4;
            // Holds the key for longer if the hero has not moved yet: the current attack must end first.
            while (Clock.Time < (HasGone() ? least : most) && Message == null)
                yield return null;
            Hold(key, isDown: false);
            yield return null;
        }
    }

    /// <summary>Whether no wall, post or water blocks the next two metres in the key's direction.</summary>
    static bool IsOpen(Vector3 from, Key key)
    {
        var eye = ZoneCameraMain.Instance.mainCam!.Transform;
        var legs = Me.GetLocomotion();
        // The keys follow the camera: W and S use its forward axis, D and A its right one, and S
        // and A flip the sign. A thus means 2 m to the left.
        var way = (key is Key.W or Key.S ? eye.Forward : eye.Right).Flat().Normalized() * (key is Key.W or Key.D ? 2 : -2);
        // Counts as blocked too if no starting point is found for the hero.
        return legs.MakeNNInfo(out var start, from, 1, isWalk: true)
            && PathFindManager.Instance.GetStraightEndPosition(legs.zoneId, start, from + way, legs.authBitBundle, Gait.walk, out _) == ePathfindResult.Success;
    }

    /// <summary>Uses the skill of a slot, if it has one.</summary>
    IEnumerable Cast(Key key) => SkillManager.instance.GetSkill(eSkillSlot.Attack + (key - Key.D1)) is { } skill
        ? Order($"skill {key - Key.D0}", Press(key), () => Hand.currentState == ZonePlayer.eState.UseSkill && Hand.cmdCur.skill == skill ? "casts" : null, patience: 12)
        : Pass(0);

    IEnumerable Look()
    {
        var sky = new Vector2(Screen.Width * 0.5f, Screen.Height * 0.7f);
        return Drag(sky, sky + new Vector2(_dice.Next(-500, 500), _dice.Next(-60, 60)));
    }

    /// <summary>Clicks a random character nearby that nothing covers.</summary>
    IEnumerable ClickSomeone()
    {
        // PlaceOf comes last, so only those who pass the other tests cost a hit test on the
        // screen.
        var near = ZoneManager.Instance.ZCCList.FindAll(static other => !other.IsMyPC && !other.IsNotPickable() && !other.GetCharacterAi().IsDead()
            && other.Model != null && other.CalcDistanceFromPC() < Reach * Reach && PlaceOf(other) != null);
        if (near.Count == 0)
            return Pass(0);
        var target = near[_dice.Next(near.Count)];
        var before = Hand.pickingZCC.Get();
        var isHidden = false;
        // Decided before the click, as the order's name depends on it. ClickOnTarget can later
        // turn it to false, but not back to true.
        var isToAct = ZoneCharacterControl.IsEnableInteraction(target);
        return Order(isToAct ? $"click on {target.GetCharacterAi().charId}" : "click on a foe", ClickOnTarget(), Outcome, patience: 9);

        IEnumerable ClickOnTarget()
        {
            // Looked up again, because the target may have moved, vanished or been covered during
            // Order's pause.
            var place = target != null ? PlaceOf(target) : null;
            isHidden = place == null;
            foreach (var frame in place is { } middle ? Click(middle) : Pass(0))
            {
                // During an attack or while gathering, a click only selects.
                isToAct &= !IsFighting && Hand.IsInteractable();
                yield return frame;
            }
        }

        string? Outcome()
        {
            // Has to come first: no click was made, so a state left from earlier must not count as
            // its result.
            if (isHidden)
                return "out of sight by now";
            if (Hand.currentState == ZonePlayer.eState.Interaction || Hand.IsCollecting() || UIManager.Instance.IsInteraction())
                return "goes there";
            // For a foe any pick will do, even one from before. If the click was meant to act,
            // only a new pick of someone else counts, as it shows that the click hit another
            // character.
            if (Hand.pickingZCC.Get() is { } picked && (!isToAct || (picked != target && picked != before)))
                return "picks";
            return ZoneCharacterControl.IsValidAlive(target) ? null : "the target falls first";
        }
    }

    static Vector2? PlaceOf(ZoneCharacterControl target)
    {
        // Aims at half the pick height above the feet, the middle of the body.
        var seen = ZoneCameraMain.Instance.mainCam!.WorldToScreen(target.Transform.Position + Vector3.UnitY * target.GetCharacterAi().PickHeight / 2);
        var place = new Vector2(seen.X, seen.Y);
        // A positive Z means in front of the camera; a point behind it could also land within the
        // screen's bounds.
        var isSeen = seen.Z > 0 && place.X > 0 && place.Y > 0 && place.X < Screen.Width && place.Y < Screen.Height && UIEvents.HitAt(place) == null;
        // Picks at that very pixel, so a character standing in front rules the target out.
        return isSeen && ZoneCameraMain.Instance.GetComponent<CameraGestureControl>()!.PickScreenPosZcc(place) == target ? place : null;
    }

    /// <summary>Walks to a random place 18 m away, as a click on the map does.</summary>
    IEnumerable MapWalk()
    {
        // Angle 0 points along Z, and a quarter turn along X.
        var angle = _dice.NextSingle() * MathF.Tau;
        if (Hand.GetMoveablePosition(Me.Transform.Position + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * 18) is not { } goal)
            return Pass(0);
        // The walk has no target, so isForSomeone is off and a target of the current command
        // cannot stretch the patience.
        return Order("map", Send(), () => Me.Transform.Position.Distance2D(goal) < 3 ? "arrives" : null, patience: 45, isForSomeone: false);

        IEnumerable Send()
        {
            Hand.CommandMove(eMoveMethod.AutoLong, goal, auto: false);
            yield return null;
        }
    }

    /// <summary>
    /// Not an Order, so nothing checks or counts the result.
    /// </summary>
    static IEnumerable ToggleAutoPlay() =>
        ScreenQuery.Objects("btn_autoplay").Find(ScreenQuery.CanBePressed) is { } button ? Click(RunCommands.CenterOf(button.GetInChildren<Widget>()!)) : Pass(0);

    /// <summary>Gives an order once no message is visible, and logs its outcome, or an error if there is none in time.</summary>
    IEnumerable Order(string name, IEnumerable hands, Func<string?> find, float patience, bool isForSomeone = true)
    {
        foreach (var frame in Pass(Breath))
            yield return frame;
        foreach (var frame in ClearMessages())
            yield return frame;
        // The hero may have left play during the waits; the order is then dropped without being
        // counted.
        if (!Stage.IsPlaying)
            yield break;
        var began = Clock.Time;
        var target = (ZoneCharacterControl?)null;
        var isHeld = false;
        foreach (var frame in hands)
        {
            isHeld |= IsHeld();
            yield return frame;
        }
        // A message wins over the state of the game, so a refusal is reported as such.
        var answer = Message ?? Outcome();
        while (answer == null && Clock.Time < began + patience && Clock.Time < _end)
        {
            isHeld |= IsHeld();
            if (isForSomeone && Hand.cmdCur.GetTarget() is { } bound && bound != target)
            {
                target = bound;
                // Allows 6 s plus a second for each 4 m to the target. Bound after 1 s to a target
                // 40 m away, a patience of 12 grows to 1 + 6 + 10 = 17. It is never shortened.
                patience = MathF.Max(patience, Clock.Time - began + 6 + bound.Transform.Position.Distance2D(Me.Transform.Position) / 4);
            }
            yield return null;
            answer = Message ?? Outcome();
        }
        // The excuses only fill in for a missing answer, a hit before the end of time. An error is
        // left for orders with neither.
        if (isHeld)
            answer ??= "a hit interrupts it";
        if (Clock.Time >= _end)
            answer ??= "the time is up";
        if (answer == null)
        {
            Log.Error($"The order {name} has no visible outcome: {Hand.currentState}, command {Hand.cmdCur.type}, next {Hand.cmdNext.type}, auto play {Hand.GetAutoPlayType()}, "
                + $"target {NameOf(target)}, picked {NameOf(Hand.pickingZCC.Get())}, at {Me.Transform.Position}, bound for {Me.GetLocomotion().destination}");
        }
        answer = $"{name}: {answer ?? "nothing"}";
        Log.Info($"{answer} ({Clock.Time - began:0.0} s)");
        _answers[answer] = _answers.GetValueOrDefault(answer) + 1;

        // Whether the hero is stunned or flinches, which cancels the order.
        static bool IsHeld()
        {
            if (!Stage.IsPlaying)
                return false;
            var own = Me.GetCharacterAi();
            return !own.CanMove() || own.seDisableAttack != 0 || Me.Model is { cooldownShock: > 0 };
        }

        static int NameOf(ZoneCharacterControl? character) => character != null ? character.GetCharacterAi().charId : 0;

        string? Outcome()
        {
            if (!Stage.IsPlaying || Me.GetCharacterAi().IsDead())
                return "dies";
            var hasTargetFallen = target != null && target.GetCharacterAi().IsDead();
            // The order's own outcome goes first, so a blow that also fells the target still
            // counts as "strikes".
            return find() ?? (hasTargetFallen ? "the target falls first" : null);
        }
    }

    /// <summary>Clears the chat line and waits until the toast is gone, so that no old message counts as the outcome of the next order.</summary>
    IEnumerable ClearMessages()
    {
        if (UIManager.Find<WidgetActionBtnBottom>() is { } hud)
            hud.OnChatList("");
        // Stops at the end of play even if a toast is still up.
        while (Message != null && Clock.Time < _end)
            yield return null;
    }

    /// <summary>
    /// Yields at least once, even for 0 seconds. An action with nothing to do thus still lets a
    /// frame pass, where Play would otherwise draw again at once.
    /// </summary>
    static IEnumerable Pass(float seconds)
    {
        var end = Clock.Time + seconds;
        do yield return null;
        while (Clock.Time < end);
    }

    static void Hold(Key key, bool isDown)
    {
        // Uses the outside driver while "hands outside" is on, and otherwise feeds the game's
        // input directly.
        if (RunCommands.Hands is { } hands)
            hands.Hold(key, isDown);
        else
            Input.FeedKey(key, isDown);
    }

    /// <summary>
    /// With 0 seconds the key still stays down over one frame, and another frame follows its
    /// release.
    /// </summary>
    static IEnumerable Press(Key key, float seconds = 0)
    {
        Hold(key, isDown: true);
        foreach (var frame in Pass(seconds))
            yield return frame;
        Hold(key, isDown: false);
        yield return null;
    }

    /// <summary>
    /// A drag without distance, which Drag makes with 1 in place of 20.
    /// </summary>
    static IEnumerable Click(Vector2 place) => Drag(place, place);

    static IEnumerable Drag(Vector2 from, Vector2 to)
    {
        for (var isDone = RunCommands.Drag(from, to, from == to ? 1 : 20); !isDone();)
            yield return null;
    }
}
