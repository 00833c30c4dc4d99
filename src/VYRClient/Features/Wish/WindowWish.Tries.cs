using System.Diagnostics.CodeAnalysis;
using VYRShareLib;

namespace VYRClient;

// Selects the number of attempts for a wish, and starts them.
public partial class WindowWish
{
    /// <summary>Free backpack slots that a wish needs: one for the reward, and one for the consolation item.</summary>
    const int SlotsNeeded = 2;

    int selectWishCount;

    /// <summary>Whether the wish allows another attempt, and the player has enough materials for one.</summary>
    public static bool IsCanWish(WishData? data) => MostTries(data) > 0;

    public int GetCanMaxCount() => MostTries(selectData);

    public bool IsWishable() => selectData is { } wish && !Wishes.IsClaimable(wish) && !Wishes.IsAtLimit(wish)
        && WishManager.RecipeOf(wish).All(material => InventoryManager.instance.GetItemHaveCount_byItemId(material.ItemId) >= material.Count);

    /// <summary>Whether the selected number of attempts can start. May show an error.</summary>
    [MemberNotNullWhen(true, nameof(selectData))]
    public bool IsCanWish()
    {
        if (selectData is null)
            return false;
        if (selectWishCount < 1)
        {
            Toast.Say("Wish_Fail_Message_1");
            return false;
        }
        if (InventoryManager.instance.GetEmptyBackpackSpace() < SlotsNeeded)
        {
            Toast.Say("UIInventoryInsufficient");
            return false;
        }
        return true;
    }

    public void SetSelectWishCount(long setNumber)
    {
        selectWishCount = (int)setNumber;
        SetLabel("lbl_canCount", $"{selectWishCount}");
        RefreshWishButton();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_directinput" when GetCanMaxCount() > 0: PopupNumberPad.ShowPad(GetCanMaxCount(), SetSelectWishCount); break;
            case "btn_canCountRight" when selectWishCount < GetCanMaxCount(): SetSelectWishCount(selectWishCount + 1); break;
            case "btn_canCountLeft" when selectWishCount > 0: SetSelectWishCount(selectWishCount - 1); break;
            case "btn_canCountMax": SetSelectWishCount(GetCanMaxCount()); break;
            case "btn_wish" or "btn_wish_disable": StartWish(); break; // the disabled button only shows why a selected wish cannot start
        }
    }

    static int MostTries(WishData? wish)
    {
        if (wish is null || Wishes.IsAtLimit(wish))
            return 0;
        long most = Wishes.RecordOf(wish) is { } record ? Math.Max(0, wish.wishCount - record.wishCount) : int.MaxValue;
        // Finds the material that allows the fewest tries. A required amount of 0 allows none.
        foreach (var (itemId, count) in WishManager.RecipeOf(wish))
            // Counts locked materials too, although the server does not take them.
            most = Math.Min(most, count == 0 ? 0 : InventoryManager.instance.GetItemHaveCount_byItemId(itemId) / count);
        return (int)most;
    }

    void RefreshWishButton()
    {
        SetVisible("btn_wish", selectWishCount > 0);
        SetVisible("btn_wish_disable", selectWishCount == 0);
    }

    void StartWish()
    {
        if (UIManager.IsShown<PopupWishResult>() || !IsCanWish())
            return;
        if (UIManager.Open<PopupWishResult>() is { } popup)
            popup.StartWishResult(selectData.id, selectWishCount);
    }
}
