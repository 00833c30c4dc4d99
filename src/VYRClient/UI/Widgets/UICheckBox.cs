/*
 * Holds a checked flag and shows it by switching a pair of objects or, unless both objects are
 * set, the sprites. Clicks and enabling go through SetCurrentState, which stores the flag and then
 * calls RefreshState.
 */
using Engine;

namespace VYRClient;

/// <summary>A check box that shows one of two sprites, or one of two objects.</summary>
public class UICheckBox : Component, ITouchable
{
    public enum eCheckBoxState { Check, UnCheck }

    /// <summary>State that the box gets each time it is enabled.</summary>
    public bool defaultState = true;
    public Sprite? normalStateSprite, checkedStateSprite;
    public SceneObject? normalStateObject, checkedStateObject;

    bool currentState;

    public UICard.SelectCardDelegate? EventSelect { get; set; }
    public bool CurrentState => currentState;

    public void SetCurrentState(eCheckBoxState state)
    {
        currentState = state == eCheckBoxState.Check;
        RefreshState();
    }

    /// <summary>
    /// These setters only store the reference; the display follows at the next RefreshState.
    /// </summary>
    [PublicAPI] public void SetNormalStateSprite(Sprite? sprite) => normalStateSprite = sprite;
    [PublicAPI] public void SetCheckStateSprite(Sprite? sprite) => checkedStateSprite = sprite;
    [PublicAPI] public void SetNormalStateObject(SceneObject? state) => normalStateObject = state;
    [PublicAPI] public void SetCheckStateObject(SceneObject? state) => checkedStateObject = state;

    public void RefreshState()
    {
        // Objects count only as a complete pair. If one is missing, the other keeps its active
        // state.
        if (normalStateObject != null && checkedStateObject != null)
        {
            checkedStateObject.SetActive(currentState);
            normalStateObject.SetActive(!currentState);
            return;
        }
        if (checkedStateSprite != null)
            checkedStateSprite.Enabled = currentState;
        if (normalStateSprite != null)
            normalStateSprite.Enabled = !currentState;
    }

    public void OnClick() => SetCurrentState(currentState ? eCheckBoxState.UnCheck : eCheckBoxState.Check);

    /// <summary>
    /// Discards the player's last choice, so a caller that wants another state must set it after
    /// the box is enabled.
    /// </summary>
    protected override void OnEnabled() => SetCurrentState(defaultState ? eCheckBoxState.Check : eCheckBoxState.UnCheck);
}
