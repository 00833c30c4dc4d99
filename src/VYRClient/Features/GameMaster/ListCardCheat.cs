/*
 * Shows the name of one cheat on a pooled card: PopCard takes a card out, Refresh writes the name
 * from data, and PushCard clears the data and hides the card for its next use.
 */
namespace VYRClient;

public class ListCardCheat : UICard
{
    const int PoolSize = 5;

    public CheatData data = new();

    [PublicAPI]
    public static ListCardCheat PopCard()
    {
        CardPool.Create<ListCardCheat>(PoolSize, static card => card.PushCard());
        return ResourceManager.PopType<ListCardCheat>();
    }

    [PublicAPI]
    public void PushCard()
    {
        if (UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Pool) is { } pool)
            SetUIParent(pool.Transform);
        data.Clear();
        Hide();
    }

    public override void Refresh() => RefreshUI();

    void RefreshUI() => SetLabel("lbl_name", data.cheatName);
}
