using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of cards that show an item in the auction house.</summary>
[OptionalKeys("lbl_remaintime")]
public abstract class ListCardAuction : UIReuseCard
{
    CardItem itemCard = null!;
    Coroutine? coRefreshRemainTime;

    /// <summary>Runs when the card must show the entry at the given index.</summary>
    public Action<int>? EventUpdateData { get; set; }

    protected Item? item { get; private set; }

    public override void SetData(int index) => EventUpdateData?.Invoke(index);

    protected static string TimeOf(DateTime date) => Localization.Format("UIAuctiontimeinfo", date.Year, date.Month, date.Day, date.Hour, date.Minute);

    protected override void OnInit()
    {
        itemCard = CardItem.CreateItemCard(GetUIEventObject("obj_itemcard")!.Object)!;
        itemCard.EventSelect = _ => ItemComparison.ItemDetailInfo(item!);
    }

    protected void ShowItem(Item shown)
    {
        coRefreshRemainTime?.Stop();
        item = shown.WithRow();
        itemCard.SetNotShowNumber(item.count == 0);
        itemCard.ShowItem(item);
        itemCard.ShowWhetherWearable();
        SetLabel("lbl_itemname", ItemUtil.GetItemName(item).Trim());
    }

    /// <summary>Hides the remaining time of a listing that is not on sale.</summary>
    protected void ShowNoTime()
    {
        SetLabel("lbl_remaintime", "-");
        SetVisible("lbl_remaintime", false);
    }

    /// <summary>Shows the remaining time below the name, and counts down while the card is active.</summary>
    protected void ShowRemainTime(DateTime end, Action? onExpired = null)
    {
        SetVisible("lbl_remaintime", true);
        // Starts the countdown. ShowItem has already stopped the countdown of the card's previous listing.
        if (IsActiveAndEnabled)
            coRefreshRemainTime = StartCoroutine(CoRefreshRemainTime());

        IEnumerator CoRefreshRemainTime()
        {
            while (AuctionManager.GetRemainTime(end) is { Ticks: > 0 } left)
            {
                SetLabel("lbl_remaintime", AuctionManager.GetRemainTimeString(left));
                yield return Waiters.Seconds(1);
            }
            ShowNoTime();
            onExpired?.Invoke();
        }
    }
}
