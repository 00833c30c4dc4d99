using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A drag moves the map and the wheel zooms it, also where a mark lies under the finger. A tap on the ground sends the hero there.</summary>
public partial class CardMapZone : IScrollArea
{
    public bool enableTouchMove { get; set; }

    ITouchable Mover => GetComponent<DragMover>()!;

    public override void OnClick()
    {
        if (!enableTouchMove || !ShowsOwnZone || PopupInventory.IsOwnCharacterDead)
            return;
        PlayClickSound();
        var isWalking = GetFindPath(GetTouchedWorldPosition());
        if (!isWalking)
            Toast.Say("UIBattleMsgNoMove");
    }

    void IScrollArea.Press(bool pressed) => Mover.OnPress(pressed);
    void IScrollArea.Drag(Vector2 delta) => Mover.OnDrag(delta);

    /// <summary>What is under the pointer stays there.</summary>
    void IScrollArea.Scroll(float notches)
    {
        if (isSubMap || UIManager.Find<WindowMap>() is not { } window)
            return;
        var place = GetTouchedWorldPosition();
        window.OnBtnZoom(Math.Max(0, window.scaleIndex + Math.Sign(notches)), visible: true, remember: true);
        SetCenterPosition(GetMapCenterPos() + place - GetTouchedWorldPosition());
    }
}
