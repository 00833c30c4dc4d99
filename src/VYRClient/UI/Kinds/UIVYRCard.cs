using Engine;

namespace VYRClient;

/// <summary>An item of a list that tells its owner of clicks.</summary>
public abstract class UIVYRCard : UIVYRBase, ITouchable
{
    public delegate void SelectDelegate(UIVYRCard card);

    public int index;

    public SelectDelegate? EventSelect { get; set; }

    public virtual void OnClick() => EventSelect?.Invoke(this);
}
