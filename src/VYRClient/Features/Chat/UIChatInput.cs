using Engine;

namespace VYRClient;

/// <summary>A text field that can refuse the input focus, for example while a whisper has no recipient.</summary>
public class UIChatInput : InputField
{
    public delegate bool OnSelectInCondition();

    public delegate void OnSelectInput();

    bool _ignoresCondition;

    /// <summary>Returns true to prevent the selection of the field. Has no effect unless <see cref="OnEventSelect"/> is set too.</summary>
    public OnSelectInCondition? OnEventCondition { get; set; }
    public OnSelectInput? OnEventSelect { get; set; }
    /// <summary>Runs when the player selects the field. Does not run if <see cref="OnEventCondition"/> prevents the selection.</summary>
    public OnSelectInput? OnEventSelect2 { get; set; }

    public override void OnSelect(bool selected)
    {
        if (selected && !_ignoresCondition)
        {
            // If OnEventCondition returns true, runs OnEventSelect instead of selecting the field.
            if (OnEventCondition is not null && OnEventCondition() && OnEventSelect is not null)
            {
                OnEventSelect();
                IsSelected = false;
                return;
            }
            OnEventSelect2?.Invoke();
        }
        base.OnSelect(selected);
    }

    /// <summary>Selects the field without checking <see cref="OnEventCondition"/> or running <see cref="OnEventSelect2"/>.</summary>
    public void ShowKeyboard()
    {
        _ignoresCondition = true;
        IsSelected = true;
        _ignoresCondition = false;
    }
}
