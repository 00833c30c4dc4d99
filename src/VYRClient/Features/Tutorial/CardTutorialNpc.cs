/*
 * Shows a speech box whose arrow points at the card's own position. ChangeAnchorType picks the
 * arrow and shifts the group inside the card, while SetAnchorWorldPos moves the card as a whole.
 * Until a side is chosen, OnInit leaves the box without an arrow.
 */
using System.Numerics;
using Engine;
using static VYRClient.UIEventObjectShowCard;

namespace VYRClient;

/// <summary>The tutorial's guide with her text and an optional arrow.</summary>
public partial class CardTutorialNpc : UICard, ICard
{
    const string GroupUiEventObjKey = "group", LabelTextUiEventObjKey = "label_text";

    static readonly Dictionary<AnchorType, string> ArrowUiEventObjKeys = new()
    {
        [AnchorType.Left] = "arrow_left", [AnchorType.Right] = "arrow_right", [AnchorType.Bottom] = "arrow_bottom",
    };

    AnchorType _anchorType;

    public AnchorType anchorType => _anchorType;

    /// <summary>Shows the arrow on the given side of the speech box.</summary>
    public void ChangeAnchorType(AnchorType side)
    {
        _anchorType = side;
        // Sets every arrow, not just the new one, so that the arrow of an earlier side disappears.
        // None matches no key and hides them all.
        foreach (var (own, key) in ArrowUiEventObjKeys)
            SetVisible(key, own == side);
        var group = GetUIEventObjectMust<Transform>(GroupUiEventObjKey);
        // None has no arrow, so it gets empty bounds and the group returns to zero. For Left, a
        // Min.X of -120 moves the group to x = 120.
        var arrow = ArrowUiEventObjKeys.TryGetValue(side, out var shown) ? UIBounds.Of(GetUIEventObjectMust<Transform>(shown), group) : UIBounds.None;
        // Moves the arrow's tip to the card's position.
        group.LocalPosition = side switch
        {
            AnchorType.Bottom => new Vector3(arrow.Center.X, -arrow.Min.Y, 0),
            AnchorType.Right => new Vector3(-arrow.Max.X, arrow.Center.Y, 0),
            AnchorType.Left => new Vector3(-arrow.Min.X, arrow.Center.Y, 0),
            _ => Vector3.Zero,
        };
    }

    public void ChangeLocalizeText(string localizeKey) => SetLabelFromLocalize(LabelTextUiEventObjKey, localizeKey);

    [PublicAPI] public void SetAnchorWorldPos(float x, float y) => Transform.Position = new Vector3(x, y, 0);

    protected override void OnInit() => ChangeAnchorType(AnchorType.None);
}
