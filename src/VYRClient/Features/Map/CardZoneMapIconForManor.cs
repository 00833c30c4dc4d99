/*
 * Draws a sprite with a text label and a touch area on the sprite's own object; OnInit looks up
 * both components, so it must run before the sprite or UseButton is set.
 */
using Engine;

namespace VYRClient;

/// <summary>An icon for a manor battle: a tinted sprite with a name.</summary>
public class CardZoneMapIconForManor : MapMark
{
    const string LabelNameUiObjKey = "lbl_name";

    Sprite sprite = null!;
    TouchArea btnCollider = null!;

    public bool UseButton
    {
        get;
        set
        {
            field = value;
            btnCollider.Enabled = value;
        }
    }

    public static CardZoneMapIconForManor? Create(Transform parent) => Create<CardZoneMapIconForManor>(UIName.CARD_MAP_ZONE_ICON_MANOR, parent);

    public void ShowSpirte(bool isShow) => sprite.Enabled = isShow;
    public void SetName(string? text) => SetLabel(LabelNameUiObjKey, text);

    /// <param name="tint">the default value is shown as white</param>
    public void SetSprite(string spriteName, Color tint)
    {
        sprite.SpriteName = spriteName;
        sprite.Color = tint == default ? Color.White : tint;
        sprite.MakePixelPerfect();
    }

    protected override void OnInit()
    {
        // Clears EventSelect, so a reused card does not keep its previous callback.
        base.OnInit();
        sprite = GetUIEventObjectMust<Sprite>(CardMapZone.keyMapIcon);
        btnCollider = sprite.GetComponent<TouchArea>()!;
        // PushPool runs OnInit too, so a sprite hidden through ShowSpirte is enabled again for the
        // next use.
        ShowSpirte(isShow: true);
    }
}
