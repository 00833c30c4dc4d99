using Engine;

namespace VYRClient;

/// <summary>A card in a list. Calls <see cref="EventSelect"/> when the player clicks it.</summary>
public abstract class UIVYRCard : UIVYRBase, ITouchable
{
    public delegate void SelectDelegate(UIVYRCard card);

    public int index;

    public SelectDelegate? EventSelect { get; set; }

    public virtual void OnClick() => EventSelect?.Invoke(this);
}
