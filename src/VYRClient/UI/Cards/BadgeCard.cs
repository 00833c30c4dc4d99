using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The mark on a widget's corner that something new waits there.</summary>
public partial class BadgeCard : UICard
{
    const string BadgePath = "Hud/BadgeCard";

    public static BadgeCard? CreateBadgeCard(Widget widget, UIBadgeManager.eBadgePosition pos)
    {
        var card = UIManager.Instance.CreateUI<BadgeCard>(BadgePath);
        if (card == null)
            return null;
        card.PlaceAt(widget, pos);
        return card;
    }

    public void SetDesc(string desc) => SetLabel("lbl_desc", desc);

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    protected void PlaceAt(Widget widget, UIBadgeManager.eBadgePosition pos)
    {
        AddChild2(widget.Object, Object);
        var own = GetComponent<Widget>();
        var size = own == null ? Vector2.Zero : new Vector2(own.Width, own.Height);
        var x = (widget.Width - size.X) / 2;
        Transform.LocalPosition = new Vector3(pos == UIBadgeManager.eBadgePosition.TOP_LEFT ? -x : x, (widget.Height - size.Y) / 2, 0);
        Show();
    }
}
