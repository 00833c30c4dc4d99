using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An item or experience that the player lost at a death and can buy back.</summary>
public class ListCardRestore : UICard
{
    Coroutine? coRemainTime;

    /// <summary>The selected currency. It stays selected when the card shows another item.</summary>
    public eCurrencyType currencyType { get; private set; } = eCurrencyType.Gold;

    public Item? item
    {
        get;
        set
        {
            field = value;
            RefreshInfo();
        }
    }

    public static ListCardRestore CreateListCardRestore(SceneObject parent) => CardGrid.Show<ListCardRestore>(parent);

    /// <summary>Returns the price to restore the card's item. Experience costs 0 while the player has free restorations left.</summary>
    public long PriceIn(eCurrencyType currency)
    {
        var isFree = item?.itemData?.IsExp() == true && DungeonManager.Instance.GetMyTicket().expRestoreCount > 0;
        return isFree ? 0 : UsualPriceIn(currency);
    }

    public void SetSelect(bool isSelected) => SetVisible("spr_select", isSelected);

    public void ToggleCurrency()
    {
        currencyType = currencyType == eCurrencyType.Gold ? eCurrencyType.Cash : eCurrencyType.Gold;
        RefreshInfo();
    }

    protected override void OnInit() => SetSelect(false);

    /// <summary>Returns the price without regard to free restorations.</summary>
    long UsualPriceIn(eCurrencyType currency) =>
        item?.itemData is { } row ? DataManager.Instance.GetLostRestorePrice(row, item.count, row.IsExp(), currency == eCurrencyType.Cash) : 0;

    void RefreshInfo()
    {
        HudUtil.Stop(ref coRemainTime);
        this.ShowInSlot("obj_item", item?.itemData, count: 0); // lbl_count shows the count
        if (item?.itemData is null)
            return;
        SetLabel("lbl_name", ItemUtil.GetItemName(item).Trim());
        SetLabel("lbl_count", item.count > 1 ? $"x{item.count:#,#}" : "");
        SetVisible("obj_gold", currencyType == eCurrencyType.Gold);
        SetVisible("obj_cash", currencyType != eCurrencyType.Gold);
        SetLabel("lbl_price_gold", UsualPriceIn(eCurrencyType.Gold).ToStringCurrency());
        SetLabel("lbl_price_cash", UsualPriceIn(eCurrencyType.Cash).ToStringCurrency());
        coRemainTime = StartCoroutine(CoRefreshRemainTime(item.expireDate));
    }

    IEnumerator CoRefreshRemainTime(DateTime end)
    {
        while (true)
        {
            var left = GameManager.Instance.GetRemainClientTimeSpan(end);
            SetLabel("lbl_time", left.TotalSeconds < 1 ? Localization.Get("UIMailMsgTimeOver") : TimeText.LeftWithDays(left));
            if (left <= TimeSpan.Zero)
                yield break;
            yield return Waiters.Seconds(1);
        }
    }
}
