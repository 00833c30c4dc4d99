using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What the player's hands do in this frame. The window, scripts and tests feed events in at any time;
/// they count from the next frame on, each press and release for at least one frame.
/// </summary>
public static class Input
{
    static readonly Queue<Action> Fed = new();
    static readonly List<Touch> TouchList = [], GameTouches = [];
    static readonly bool[] Held = new bool[Enum.GetValues<Key>().Length];
    static readonly List<Key> Down = [], Up = [];
    static readonly List<char> TypedList = [];

    const double EchoSeconds = 0.3;
    static string _taken = "";
    static double _takenAt;

    /// <summary>Without those that began on a window or control of <see cref="Gui"/>.</summary>
    public static IReadOnlyList<Touch> Touches => GameTouches;
    /// <summary>The mouse, or the last finger, in pixels from the lower left corner.</summary>
    public static Vector2 Pointer { get; private set; }
    /// <summary>Notches that the wheel turned in this frame, away from the player positive.</summary>
    public static float Wheel { get; private set; }
    /// <summary>Characters typed in this frame, composed ones included.</summary>
    public static IReadOnlyList<char> Typed => Gui.HasKeyboard ? Array.Empty<char>() : TypedList;
    /// <summary>The letter or word that is being put together in Korean or Chinese and is not typed yet.</summary>
    public static string Composition { get; private set; } = "";
    /// <summary>A drag turns something instead of pointing: it has no end at the screen's edge, and the pointer waits where it was.</summary>
    public static bool IsPointerLocked { get; set; }
    /// <summary>Tells the system that nothing is being put together any more.</summary>
    public static Action? ForgetComposition { get; set; }

    /// <summary>The keys that went down in this frame, in their order.</summary>
    public static IReadOnlyList<Key> Pressed => Gui.HasKeyboard ? Array.Empty<Key>() : Down;

    /// <summary>Also a letter: the system may keep the key to itself that wrote it.</summary>
    public static bool AnyKey => _hasWritten || Down.Count > 0 || TouchList.Count > 0 || Array.IndexOf(Held, true) >= 0;

    /// <summary>Also those that <see cref="Gui"/> keeps from the game.</summary>
    public static ReadOnlySpan<Touch> AllTouches => CollectionsMarshal.AsSpan(TouchList);
    internal static IReadOnlyList<char> AllTyped => TypedList;
    internal static float GuiWheel { get; private set; }

    public static bool IsHeld(Key key) => KeyIsHeld(key) && IsForGame(key);
    public static bool WentDown(Key key) => KeyWentDown(key) && IsForGame(key);
    public static bool WentUp(Key key) => Up.Contains(key);

    public static void FeedKey(Key key, bool down) => Fed.Enqueue(() => SetKey(key, down));
    public static void FeedText(string text) => Fed.Enqueue(() => Type(text));
    public static void FeedComposition(string text) => Fed.Enqueue(() => Compose(text));
    public static void FeedWheel(float notches) => Fed.Enqueue(() => Wheel += notches);
    public static void FeedPointer(Vector2 position) => Fed.Enqueue(() => Pointer = position);
    public static void FeedTouch(int id, Vector2 position, bool down) => Fed.Enqueue(() => SetTouch(id, position, down));

    /// <summary>Takes what is being put together as it stands, and ends it.</summary>
    internal static string TakeComposition()
    {
        _taken = Composition;
        _takenAt = Clock.RealTime;
        Composition = "";
        ForgetComposition?.Invoke();
        return _taken;
    }

    internal static bool KeyIsHeld(Key key) => Held[(int)key];
    internal static bool KeyWentDown(Key key) => Down.Contains(key);

    static bool IsForGame(Key key) => !Gui.HasKeyboard || key is >= Key.F1 and <= Key.F12;

    internal static void BeginFrame()
    {
        Wheel = 0;
        Down.Clear();
        Up.Clear();
        TypedList.Clear();
        _hasWritten = false;
        TouchList.RemoveAll(static t => t.Phase == TouchPhase.Ended);
        for (var i = 0; i < TouchList.Count; i++)
            TouchList[i] = TouchList[i] with { Phase = TouchPhase.Still, Delta = Vector2.Zero };
        while (Fed.TryPeek(out var next))
        {
            // A press and a release in one go would cancel each other out: the release waits a frame.
            if (_blocked)
                break;
            Fed.Dequeue();
            next();
        }
        _blocked = false;
        GuiWheel = 0;
        if (Wheel != 0 && Gui.HasPointer)
        {
            GuiWheel = Wheel;
            Wheel = 0;
        }
        GameTouches.Clear();
        foreach (var touch in TouchList)
        {
            if (!touch.IsOnGui)
                GameTouches.Add(touch);
        }
    }

    static bool _blocked;

    /// <summary>Something was written in this frame.</summary>
    static bool _hasWritten;

    /// <summary>Within a frame typed text comes first and then one key that edits it: what follows that key waits.</summary>
    static bool HasEdited => Down.Exists(EditsText);

    static bool EditsText(Key key) => key is >= Key.Enter and <= Key.Down;

    static void Type(string text)
    {
        if (HasEdited)
        {
            Postpone(() => Type(text));
            return;
        }
        Composition = "";
        // Some systems report what was taken from them once more, as typed.
        var isEcho = text == _taken && Clock.RealTime - _takenAt < EchoSeconds;
        _taken = "";
        if (isEcho)
            return;
        _hasWritten = true;
        TypedList.AddRange(text);
    }

    static void Compose(string text)
    {
        _hasWritten |= text != Composition;
        Composition = text;
    }

    static void SetKey(Key key, bool down)
    {
        if (Held[(int)key] == down)
            return;
        var mustWait = down ? EditsText(key) && HasEdited : MustReleaseWait(key);
        if (mustWait)
        {
            Postpone(() => SetKey(key, down));
            return;
        }
        Held[(int)key] = down;
        (down ? Down : Up).Add(key);
    }

    /// <summary>A press is seen for a whole frame, and Control, Shift or Alt together with the key that it modifies.</summary>
    static bool MustReleaseWait(Key key)
    {
        var isModifier = key is Key.Control or Key.Shift or Key.Alt;
        return Down.Contains(key) || (isModifier && Down.Count > 0);
    }

    static void SetTouch(int id, Vector2 position, bool down)
    {
        var at = TouchList.FindIndex(t => t.Id == id);
        // The press may take the caret from the field for which the text before it was meant.
        if (at < 0 && down && (TypedList.Count > 0 || HasEdited))
        {
            Postpone(() => SetTouch(id, position, down));
            return;
        }
        if (at < 0)
        {
            Pointer = position;
            if (down)
                TouchList.Add(new Touch { Id = id, Phase = TouchPhase.Began, Position = position, IsOnGui = Gui.IsCovered(position) });
            return;
        }
        var touch = TouchList[at];
        // A press is seen where it began, also when the hand has moved on within the frame.
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Began)
        {
            Postpone(() => SetTouch(id, position, down));
            return;
        }
        Pointer = position;
        var delta = touch.Delta + position - touch.Position;
        var phase = delta == Vector2.Zero ? TouchPhase.Still : TouchPhase.Moved;
        if (!down)
            phase = TouchPhase.Ended;
        TouchList[at] = touch with { Position = position, Delta = delta, Phase = phase };
    }

    static void Postpone(Action action)
    {
        var rest = Fed.ToArray();
        Fed.Clear();
        Fed.Enqueue(action);
        foreach (var later in rest)
            Fed.Enqueue(later);
        _blocked = true;
    }

    internal static void Clear()
    {
        Fed.Clear();
        TouchList.Clear();
        GameTouches.Clear();
        Composition = _taken = "";
        IsPointerLocked = _hasWritten = false;
        Array.Clear(Held);
        Down.Clear();
        Up.Clear();
        TypedList.Clear();
    }
}
