using Engine;

namespace VYRClient;

/// <summary>
/// Unseen, it takes the keys of a player who types on after something unasked has covered his line. They still belong to that line, which waits where it was
/// begun: Enter sends nothing, and no letter walks or strikes.
/// </summary>
public sealed class RestOfLine : InputField
{
    /// <summary>Whoever has just sent a line leaves the chat with Escape, and may not yet have looked up.</summary>
    const double BackKeyPause = 2;

    InputField? _line;
    double _typedAt, _pause;
    bool _isEnded;

    /// <summary>Nobody types on: he has seen what has covered his line, and Escape is for that.</summary>
    public bool LeavesBackKey => Clock.RealTime - _typedAt >= BackKeyPause;

    /// <summary>With a letter that is still being put together he writes on.</summary>
    public override bool LeavesEnter => IsSelected && Input.Composition.Length == 0 && Clock.RealTime - _typedAt >= (_isEnded ? UIUtil.GlanceSeconds : _pause);

    public static RestOfLine Create(UIBase owner) => new SceneObject("rest_of_line", owner.Object).AddComponent<RestOfLine>();

    /// <summary>The same for what may have been shown before.</summary>
    public static RestOfLine In(UIBase owner)
    {
        var known = owner.Object.GetInChildren<RestOfLine>(true);
        return known != null ? known : Create(owner);
    }

    /// <param name="line">its field, or none if it went with its window</param>
    /// <param name="pause">after so long Enter is for what has covered the line, unless he types on</param>
    public void GoOn(InputField? line, double pause = double.MaxValue)
    {
        // Then it has the letter too that was being put together.
        if (line != null)
            line.IsSelected = false;
        (_line, _pause, _isEnded, CharacterLimit) = (null, pause, false, line != null ? line.CharacterLimit : 0);
        Set(line != null ? line.Value : "", false);
        IsSelected = true;
        _typedAt = Clock.RealTime;
        if (line != null)
            (CaretPosition, _line) = (line.CaretPosition, line);
        // Messages are heard before fields take a frame's letters, and neither field takes those of this frame. Routines run after it.
        if (line is not { HasReadKeys: true })
            Insert(string.Concat(Input.Typed.Where(static letter => !char.IsControl(letter))));
    }

    protected override void OnWake()
    {
        StaysSelected = true;
        Changed.Add(() =>
        {
            // Whoever writes on may think of his next word for longer than it takes to see a popup.
            (_typedAt, _isEnded, _pause) = (Clock.RealTime, false, Math.Max(_pause, ConfirmKey.AnsweredAfterLetters));
            if (_line != null)
                _line.Value = Value;
        });
        Submitted.Add(() =>
        {
            if (LeavesEnter)
            {
                IsSelected = false;
                return;
            }
            // The next Enter is for what lies above the line, unless it is pressed on and on.
            (_typedAt, _isEnded) = (Clock.RealTime, true);
            if (_line is UIChatInput && Value.Length > 0)
                Toast.Say("Chat_LineWaits");
            else if (_pause < double.MaxValue)
                Toast.Say("Answer_WasTyping");
        });
    }
}
