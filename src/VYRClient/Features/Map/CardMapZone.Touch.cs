using System.Numerics;
using Engine;

namespace VYRClient;

// Handles input on the map: dragging, zooming, and taps that make the player's character walk.
public partial class CardMapZone : IScrollArea
{
    /// <summary>Whether a tap makes the player's character walk.</summary>
    public bool enableTouchMove { get; set; }

    ITouchable Mover => GetComponent<DragMover>()!;

    public override void OnClick()
    {
        if (!enableTouchMove || !ShowsOwnZone || PopupInventory.IsOwnCharacterDead)
            return;
        PlayClickSound();
        // Makes the character walk to the tapped position if there is a path.
        var isWalking = GetFindPath(GetTouchedWorldPosition());
        if (!isWalking)
            Toast.Say("UIBattleMsgNoMove");
    }

    void IScrollArea.Press(bool pressed) => Mover.OnPress(pressed);
    void IScrollArea.Drag(Vector2 delta) => Mover.OnDrag(delta);

    /// <summary>Zooms the map. Keeps the same place under the pointer, as far as the map's edges allow.</summary>
    void IScrollArea.Scroll(float notches)
    {
        if (isSubMap || UIManager.Find<WindowMap>() is not { } window)
            return;
        var place = GetTouchedWorldPosition();
        // Prevents only negative steps, because OnBtnZoom ignores steps beyond the last zoom factor.
        window.OnBtnZoom(Math.Max(0, window.scaleIndex + Math.Sign(notches)), showButtons: true, remember: true);
        SetCenterPosition(GetMapCenterPos() + place - GetTouchedWorldPosition());
    }
}
