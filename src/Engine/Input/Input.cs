using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Keys, touches, pointer and typed text of this frame. The window, scripts and tests can feed events at any time. Events take effect from the next frame
/// on, and each press and release lasts at least one frame.
/// </summary>
public static class Input
{
    static readonly Queue<Action> Fed = new();
    static readonly List<Touch> TouchList = [], GameTouches = [];
    static readonly bool[] Held = new bool[Enum.GetValues<Key>().Length];
    static readonly List<Key> Down = [], Up = [];
    static readonly List<char> TypedList = [];

    /// <summary>Seconds after <see cref="TakeComposition"/> in which the system may report the ended composition once more.</summary>
    const double EchoSeconds = 0.3;
    static string _endedComposition = "";
    static double _compositionEndedAt;

    /// <summary>The touches of this frame, except those that began on a window or control of <see cref="Gui"/>.</summary>
    public static IReadOnlyList<Touch> Touches => GameTouches;
    /// <summary>Position of the mouse or the last finger, in pixels from the lower left corner.</summary>
    public static Vector2 Pointer { get; private set; }
    /// <summary>Notches that the mouse wheel turned in this frame; positive away from the player.</summary>
    public static float Wheel { get; private set; }
    /// <summary>Characters typed in this frame, composed ones included.</summary>
    public static IReadOnlyList<char> Typed => Gui.HasKeyboard ? Array.Empty<char>() : TypedList;
    /// <summary>The letter or word that is being composed in Korean or Chinese, and is not typed yet.</summary>
    public static string Composition { get; private set; } = "";
    /// <summary>
    /// Whether the pointer stays in place during a drag, for example one that rotates a model, so that the drag does not end at the screen's edge.
    /// </summary>
    public static bool IsPointerLocked { get; set; }
    /// <summary>Set by the window: cancels the system's text composition.</summary>
    public static Action? ForgetComposition { get; set; }

    /// <summary>The keys that went down in this frame, in their order.</summary>
    public static IReadOnlyList<Key> Pressed => Gui.HasKeyboard ? Array.Empty<Key>() : Down;

    /// <summary>Whether a key or touch is down, or text was typed. Text counts on its own because the system may not report the keys of composed text.</summary>
    public static bool AnyKey => _hasWritten || Down.Count > 0 || TouchList.Count > 0 || Array.IndexOf(Held, true) >= 0;

    /// <summary>All touches of this frame, including those that <see cref="Gui"/> keeps from the game.</summary>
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

    /// <summary>Ends the text composition and returns its text so far.</summary>
    internal static string TakeComposition()
    {
        // Type ignores this text if the system reports it once more.
        _endedComposition = Composition;
        _compositionEndedAt = Clock.RealTime;
        Composition = "";
        ForgetComposition?.Invoke();
        return _endedComposition;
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
            // Stops if the last event has put itself back at the front with Postpone. The later events wait too, so that the order stays.
            if (_isPostponed)
                break;
            Fed.Dequeue();
            next();
        }
        _isPostponed = false;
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

    static bool _isPostponed;

    /// <summary>Whether text was typed or composed in this frame.</summary>
    static bool _hasWritten;

    /// <summary>
    /// Whether a key that edits text went down in this frame. Later text must then wait for the next frame, because text fields read the text of a frame
    /// before its keys.
    /// </summary>
    static bool HasEdited => Down.Exists(EditsText);

    static bool EditsText(Key key) => key is >= Key.Enter and <= Key.Down;

    static void Type(string text)
    {
        // Waits if a key such as Backspace came before this text: text fields read the text of a frame before its keys.
        if (HasEdited)
        {
            Postpone(() => Type(text));
            return;
        }
        Composition = "";
        // After TakeComposition, some systems report its text once more, as typed text.
        var isEcho = text == _endedComposition && Clock.RealTime - _compositionEndedAt < EchoSeconds;
        _endedComposition = "";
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
        // Within a frame only one key can edit text, and a press and its release would cancel each other out.
        var mustWait = down ? EditsText(key) && HasEdited : MustReleaseWait(key);
        if (mustWait)
        {
            Postpone(() => SetKey(key, down));
            return;
        }
        Held[(int)key] = down;
        (down ? Down : Up).Add(key);
    }

    /// <summary>Whether a release waits for the next frame: a press must be visible for a whole frame, and a modifier together with its key.</summary>
    static bool MustReleaseWait(Key key)
    {
        var isModifier = key is Key.Control or Key.Shift or Key.Alt;
        return Down.Contains(key) || (isModifier && Down.Count > 0);
    }

    static void SetTouch(int id, Vector2 position, bool down)
    {
        var at = TouchList.FindIndex(t => t.Id == id);
        // Waits until text fields have read earlier text: this press may move the focus to another field.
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
        // Waits if the touch began or ended in this frame, so that its first position, or its end, lasts a whole frame.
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

    /// <summary>Puts an event back in front of the queue, and leaves the whole queue to the next frame.</summary>
    static void Postpone(Action action)
    {
        var rest = Fed.ToArray();
        Fed.Clear();
        Fed.Enqueue(action);
        foreach (var later in rest)
            Fed.Enqueue(later);
        _isPostponed = true;
    }

    internal static void Clear()
    {
        Fed.Clear();
        TouchList.Clear();
        GameTouches.Clear();
        Composition = _endedComposition = "";
        IsPointerLocked = _hasWritten = false;
        Pointer = Vector2.Zero;
        Array.Clear(Held);
        Down.Clear();
        Up.Clear();
        TypedList.Clear();
    }
}
