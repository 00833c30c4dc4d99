using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Base class of the pages in the siege popup and the castle window.</summary>
public abstract class SiegeTab : UISubPanel
{
    protected const string RefreshKey = "UI_Siege_info_Tap3_renew_button";

    protected static SiegeManager Sieges => SiegeManager.instance;
    protected UIBase Host => _parentsWindow!;

    /// <summary>Adds a page component to the host's widget with the given key.</summary>
    public static UISubPanel CreatePage<T>(UIBase host, string key) where T : UISubPanel, new() => UIUtil.CreateUI_ToEventObject<T>(host, key)!;

    /// <summary>Forwards a click to the visible pages.</summary>
    public static void PassClick(UISubPanel[] pages, string key, UIEventObject uiEvent)
    {
        foreach (var page in pages.Where(page => page.Object.ActiveInHierarchy))
            page.OnUIEvent(key, UIEventType.Click, uiEvent);
    }

    /// <summary>Forwards clicks to <see cref="OnClick"/>, and ignores all other events.</summary>
    public sealed override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click)
            OnClick(key);
    }

    /// <param name="key">key of the clicked widget</param>
    protected virtual void OnClick(string key) { }

    public static void Switch(UISubPanel[] pages, int index)
    {
        foreach (var page in pages)
            page.HideUI();
        pages[index].ShowUI();
        pages[index].Refresh();
    }

    protected T Child<T>(string key) where T : Component => Host.GetUIEventObjectMust<T>(key);

    /// <summary>Fills a grid that reuses its cards. <paramref name="prepare"/> runs once for each new card.</summary>
    protected static void FillReuseGrid<T>(UIReuseGrid grid, UIReuseGrid.GetDataCountDelegate count, Action<T> prepare) where T : UIReuseCard => grid.Fill(count, _ =>
    {
        var card = CardGrid.CreateHidden<T>(grid, count: 1)[0];
        prepare(card);
        card.Show();
        return card;
    });

    /// <summary>Counts down on a refresh button until its request can be sent again.</summary>
    protected static IEnumerator CountDown(Label caption, Func<float> allowedAt)
    {
        var left = allowedAt() - SiegeTimeInfo.Now;
        while (left > 0)
        {
            caption.Text = $"{Localization.Get(RefreshKey)} ({left:N0})";
            yield return Waiters.Seconds(1);
            left = allowedAt() - SiegeTimeInfo.Now;
        }
        caption.Text = Localization.Get(RefreshKey)!;
    }
}
