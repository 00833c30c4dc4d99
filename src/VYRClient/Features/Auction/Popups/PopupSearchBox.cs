/*
 * Offers item names that match the typed text and passes the chosen one to the caller's callback.
 * OnInit connects the input field and the grid to filteredList; SetText then sets the prompt and
 * callback and starts with an empty search. Each change of the text refills the list and redraws
 * the grid.
 */
using Engine;

namespace VYRClient;

/// <summary>Finds items of the auction house by a part of their name, while the player types.</summary>
public class PopupSearchBox : UIPopup1
{
    public delegate void ResultDelegate(AutocomplateObject selected);

    const int MostResults = 10;

    readonly List<AutocomplateObject> filteredList = [];
    UIReuseGrid gridReuse = null!;
    InputField obj_input = null!;
    ResultDelegate? OnResult;

    public void SetText(string init_text, ResultDelegate resultCallBack)
    {
        obj_input.Prompt = init_text;
        OnResult = resultCallBack;
        ClearText();
    }

    public void ClearText()
    {
        // Suppresses the change event, which would run the search a second time besides the call
        // below.
        obj_input.Set("", notify: false);
        OnBtnSearch();
    }

    public void OnBtnSearch()
    {
        // Empties and refills the same list, because the grid's callbacks read it. An empty text
        // skips the search and leaves the list empty, which shows obj_empty.
        filteredList.Clear();
        if (obj_input.Value.Length > 0)
            AutocomplateManager.Auction.SearchWords(obj_input.Value, filteredList, MostResults);
        gridReuse.ShowFromTop();
        SetVisible("obj_empty", filteredList.Count == 0);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_search")
            OnBtnSearch();
        else if (type == UIEventType.Click && key == "btn_close")
            Hide();
    }

    protected override void OnInit()
    {
        // A change of language deletes this popup, so the next one lists the translated names.
        AuctionManager.instance.ListItemNames();
        obj_input = GetUIEventObjectMust<InputField>("obj_input");
        obj_input.Changed.Add(OnBtnSearch); // searches while the player types
        gridReuse = GetUIEventObjectMust<UIReuseGrid>("obj_grid");
        gridReuse.Fill(() => filteredList.Count, parent =>
        {
            var card = ListCardSearchBox.CreateCard(parent)!;
            card.EventUpdateData = (_, index) => card.autocomplete = filteredList[index];
            // Reads the card's entry at the time of the click, because a reused card may show
            // another entry by then.
            card.EventSelect = _ => OnResult?.Invoke(card.autocomplete!);
            return card;
        });
    }
}
