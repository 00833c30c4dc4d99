using Engine;

namespace VYRClient;

/// <summary>
/// Unseen, it takes the keys of a player who types on after something unasked has covered his line. They still belong to that line, which waits where it was
/// begun: Enter sends nothing, and no letter walks or strikes.
/// </summary>
public sealed class RestOfLine : InputField
{
    InputField? _line;
    double _typedAt;

    /// <summary>Nobody types on: he has seen what has covered his line, and Escape is for that.</summary>
    public bool LeavesBackKey => Clock.RealTime - _typedAt >= UIUtil.SecondsToNotice;

    public static RestOfLine Create(UIBase owner) => new SceneObject("rest_of_line", owner.Object).AddComponent<RestOfLine>();

    /// <summary>The same for what may have been shown before.</summary>
    public static RestOfLine In(UIBase owner)
    {
        var known = owner.Object.GetInChildren<RestOfLine>(true);
        return known != null ? known : Create(owner);
    }

    /// <param name="line">its field, which has just lost the caret, or none if it went with its window</param>
    public void GoOn(InputField? line)
    {
        (_line, CharacterLimit) = (null, line != null ? line.CharacterLimit : 0);
        Set(line != null ? line.Value : "", false);
        IsSelected = true;
        _typedAt = Clock.RealTime;
        if (line != null)
            (CaretPosition, _line) = (line.CaretPosition, line);
        // Messages are heard before fields take a frame's letters, and neither field takes those of this frame.
        Insert(string.Concat(Input.Typed.Where(static letter => !char.IsControl(letter))));
    }

    protected override void OnWake()
    {
        Changed.Add(() =>
        {
            _typedAt = Clock.RealTime;
            if (_line != null)
                _line.Value = Value;
        });
        Submitted.Add(() =>
        {
            if (_line is UIChatInput && Value.Length > 0)
                Toast.Say("Chat_LineWaits");
        });
    }
}
