using Engine;

namespace VYRClient;

/// <summary>A text field whose owner can prevent its selection.</summary>
public class UIChatInput : InputField
{
    public delegate bool OnSelectInCondition();

    public delegate void OnSelectInput();

    bool _ignoresCondition;

    /// <summary>Returns true to prevent the selection. <see cref="OnEventSelect"/> then tells the player why; without it, the field is selected all the same.</summary>
    public OnSelectInCondition? OnEventCondition { get; set; }
    public OnSelectInput? OnEventSelect { get; set; }
    /// <summary>Runs when the player selects the field, and <see cref="OnEventCondition"/> does not prevent it.</summary>
    public OnSelectInput? OnEventSelect2 { get; set; }

    public override void OnSelect(bool selected)
    {
        if (selected && !_ignoresCondition)
        {
            // OnEventCondition returns true to prevent the selection, but only together with OnEventSelect.
            if (OnEventCondition is not null && OnEventCondition() && OnEventSelect is not null)
            {
                // Tells the player why the field cannot be selected.
                OnEventSelect();
                IsSelected = false;
                return;
            }
            // Notifies the owner that the field is selected.
            OnEventSelect2?.Invoke();
        }
        base.OnSelect(selected);
    }

    /// <summary>Selects the field even if <see cref="OnEventCondition"/> would prevent it.</summary>
    public void ShowKeyboard()
    {
        _ignoresCondition = true;
        IsSelected = true;
        _ignoresCondition = false;
    }
}
