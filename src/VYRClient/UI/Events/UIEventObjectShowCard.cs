namespace VYRClient;

/// <summary>A UI element that shows a card, such as a speech bubble, when it is enabled.</summary>
public class UIEventObjectShowCard : UIEventObject
{
    public enum AnchorType { None, Left, Right, Bottom }

    /// <summary>A card that can be anchored to one side of the UI element that shows it.</summary>
    public interface ICard
    {
        void ChangeAnchorType(AnchorType anchorType);
    }

    const float DelaySeconds = 0.1f;

    public string _cardUILocalPath = "";
    public AnchorType _cardAnchorType;

    WeakReference<UICard>? _card;

    /// <summary>The card; null before it is shown and after it is deleted.</summary>
    protected UICard? Card => _card is not null && _card.TryGetTarget(out var card) && card != null ? card : null;

    public void ShowCard()
    {
        if (!Object.ActiveInHierarchy || Card != null)
            return;
        var card = UIManager.GetUI(UIManager.Instance.CreateUI(_cardUILocalPath)) as UICard;
        if (card == null)
            return;
        card.SetUIParent(Object, setAnchor: false);
        card.Show();
        if (card is ICard anchored)
            anchored.ChangeAnchorType(_cardAnchorType);
        _card = new WeakReference<UICard>(card);
        OnShowCard();
    }

    public override void OnDelete()
    {
        base.OnDelete();
        var card = Card;
        if (card != null)
            UIManager.Instance.DeleteUI(card.ID);
    }

    protected virtual void OnShowCard() { }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_cardUILocalPath.Length > 0)
            Later(DelaySeconds, ShowCard);
    }
}
