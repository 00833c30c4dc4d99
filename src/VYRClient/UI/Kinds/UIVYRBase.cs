using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A part of a window. Its owner, not <see cref="UIManager"/>, shows, fills and deletes it.</summary>
public abstract class UIVYRBase : Component, UIVYR
{
    protected bool bShow;

    public virtual void Show()
    {
        bShow = true;
        Object.SetActive(true);
        Refresh();
    }

    public virtual void Hide()
    {
        bShow = false;
        Object.SetActive(false);
    }

    public abstract void Delete();
    public virtual void Refresh() { }

    [PublicAPI] public static UIVYRCard? GetCard(Grid grid, int index) => GetCard<UIVYRCard>(grid, index);
    [PublicAPI] public static T? GetCard<T>(Grid grid, int index) where T : Component => UIBase.GetCard<T>(grid, index);

    /// <summary>Returns the active cards.</summary>
    public static List<UIVYRCard> GetCards(Grid grid) => GetCards<UIVYRCard>(grid);
    public static List<T> GetCards<T>(Grid grid) where T : Component => UIBase.GetCards<T>(grid);

    [PublicAPI]
    public static void DeleteCard(Grid grid, int index)
    {
        Delete(GetCard(grid, index));
        grid.Reposition();
    }

    public static void DeleteAllCard(Grid grid)
    {
        foreach (var card in GetCards(grid))
            Delete(card);
        grid.Reposition();
    }

    public static void SetLocalizeText(Label? label, string? key)
    {
        UIBase.SetLocalizeText(label, key);
        var localize = label == null ? null : label.GetComponent<Localize>();
        if (localize != null)
            localize.OnRefresh();
    }

    /// <summary>Instantiates a template as a child of an object.</summary>
    /// <param name="activate">is not used</param>
    public static T? AddChild<T>(SceneObject parent, Template template, bool activate = true) where T : Component
    {
        var instance = template.Instantiate(parent);
        instance.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        instance.SetLayerDeep(parent.Layer);
        return instance.GetComponent<T>();
    }

    static void Delete(UIVYRCard? card)
    {
        if (card == null)
            return;
        card.Delete();
        // Detaches the card, because Destroy alone would keep it in its parent until the frame ends.
        card.Transform.SetParent(null);
        Destroy(card.Object);
    }
}
