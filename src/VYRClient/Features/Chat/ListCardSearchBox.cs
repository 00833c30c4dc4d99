/*
 * Shows one suggestion as text: SetData hands the card and its index to the EventUpdateData
 * callback, which supplies the entry through autocomplete, and that setter redraws the label.
 */
using Engine;

namespace VYRClient;

/// <summary>A proposal below the search box.</summary>
public class ListCardSearchBox : UIReuseCard
{
    public delegate void UpdateDataDelegate(UIReuseCard card, int index);

    AutocomplateObject? _autocomplete;

    /// <summary>Gives the card the entry that it is to show.</summary>
    public UpdateDataDelegate? EventUpdateData { get; set; }

    public AutocomplateObject? autocomplete
    {
        get => _autocomplete;
        set
        {
            _autocomplete = value;
            // Redraws even if the same entry is assigned again, so changes inside it show up.
            RefreshInfo();
        }
    }

    public static ListCardSearchBox? CreateCard(SceneObject parent)
    {
        var card = UIManager.Instance.CreateUI<ListCardSearchBox>();
        return card == null ? null : AddChild<ListCardSearchBox>(parent, card.Object);
    }

    public void RefreshInfo() => SetLabel("lbl_text", _autocomplete?.name);
    /// <summary>
    /// Without a callback the card keeps its previous entry, so set EventUpdateData first.
    /// </summary>
    public override void SetData(int index) => EventUpdateData?.Invoke(this, index);
}
