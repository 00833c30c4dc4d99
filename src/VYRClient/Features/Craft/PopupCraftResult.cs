/*
 * Shows the outcome of a craft run in one grid: the main item's successes, its failures and the
 * bonus items. Show opens the popup and hands its arguments to Reset, which first builds a list of
 * results and then fills one card from each. The OK button and the back button both end in
 * OnClose. A caller has to set onCloseInstantAction after Show returns, because Reset clears it.
 */
using Engine;
using VYRShareLib;
using static VYRClient.CardCraftResult;

namespace VYRClient;

public class PopupCraftResult : UIPopup3
{
    /// <summary>Runs once, when the player closes the popup.</summary>
    public Action? onCloseInstantAction;

    readonly List<CardCraftResult> _cards = [];

    public static PopupCraftResult Show(int craftRecipeID, eCraftResultType type, int mainItemSuccessCount, int mainItemFailCount, List<ItemIdCountPair> greatRewardItems)
    {
        var popup = UIManager.Open<PopupCraftResult>()!;
        popup.Reset(type, mainItemSuccessCount, mainItemFailCount, craftRecipeID, greatRewardItems);
        return popup;
    }

    public void Reset(eCraftResultType type, int mainItemSuccessCount, int mainItemFailCount, int craftRecipeID, List<ItemIdCountPair> greatRewardItems)
    {
        List<(eCraftResultType Type, int Crafts, int Item, long Count, bool IsBonus)> results = [];
        // Without a known recipe or a single craft there is no card for the main item, but bonuses
        // are still listed.
        if (DataManager.Instance.GetCraftRecipe(craftRecipeID) is { } recipe && mainItemSuccessCount + mainItemFailCount > 0)
        {
            // A type that is neither Success nor Fail passes both tests: 3 successes and 2
            // failures then give two cards.
            if (type != eCraftResultType.Fail)
                results.Add((eCraftResultType.Success, mainItemSuccessCount, recipe.craftItem, recipe.craftItemValue, IsBonus: false));
            if (type != eCraftResultType.Success)
                results.Add((eCraftResultType.Fail, mainItemFailCount, recipe.craftItem, recipe.craftItemValue, IsBonus: false));
        }
        // Shows identical bonuses on one card, with the number of crafts that gave them.
        results.AddRange(greatRewardItems.CountBy(bonus => (bonus.itemId, bonus.count))
            .Select(same => (eCraftResultType.Success, same.Value, same.Key.itemId, same.Key.count, IsBonus: true)));
        CardGrid.Fill(GetUIEventObjectMust<Grid>("grid"), _cards, results, (card, result) =>
        {
            // Passes the count as successes and as failures. The card shows only the one for its result type.
            card.SetResultbyType(result.Type, result.Crafts, result.Crafts, result.IsBonus);
            card.SetItem(result.Item, result.Count);
        });
        GetUIEventObjectMust<ScrollView>("scroll_view").ResetPosition();
        onCloseInstantAction = null;
        // Bonuses are listed as successes, so one bonus is enough for the success sound.
        PlaySound(results.Exists(static result => result.Type == eCraftResultType.Success) ? UIName.sound_alarm : UIName.sound_failure);
    }

    public void OnClose()
    {
        // The action is copied and cleared before it runs. It therefore can't run twice, and an
        // action that shows this popup again can set a new one without losing it.
        var then = onCloseInstantAction;
        onCloseInstantAction = null;
        Hide();
        then?.Invoke();
    }

    public override void OnStackBackBtn(ref bool isPopStack) => OnClose();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_ok" && type == UIEventType.Click)
            OnClose();
    }
}
