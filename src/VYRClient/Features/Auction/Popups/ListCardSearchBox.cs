using Engine;

namespace VYRClient;

/// <summary>A suggested item name below the auction's search box.</summary>
public class ListCardSearchBox : UIReuseCard
{
    public delegate void UpdateDataDelegate(UIReuseCard card, int index);

    AutocomplateObject? _autocomplete;

    /// <summary>Runs when the card must show the entry at the given index.</summary>
    public UpdateDataDelegate? EventUpdateData { get; set; }

    public AutocomplateObject? autocomplete
    {
        get => _autocomplete;
        set
        {
            _autocomplete = value;
            RefreshInfo();
        }
    }

    public static ListCardSearchBox? CreateCard(SceneObject parent)
    {
        var card = UIManager.Instance.CreateUI<ListCardSearchBox>();
        return card == null ? null : AddChild<ListCardSearchBox>(parent, card.Object);
    }

    public void RefreshInfo() => SetLabel("lbl_text", _autocomplete?.name);
    public override void SetData(int index) => EventUpdateData?.Invoke(this, index);
}
