/*
 * Draws one page's dot as on or off by comparing its own page number with the current one, and
 * passes a press to the lobby window, which changes the page.
 */
using Engine;

namespace VYRClient;

/// <summary>A dot of the page indicator. A click opens its page.</summary>
public class CardLobbyPageIndicator : UICard
{
    WindowLobby? wndLobby;
    int pageNo;

    public static CardLobbyPageIndicator? CreateCard(SceneObject parent, WindowLobby wndLobby)
    {
        var card = CardGrid.Create<CardLobbyPageIndicator>(parent);
        if (card == null)
            return null;
        card.SetLobbyWindow(wndLobby);
        return card;
    }

    public void SetLobbyWindow(WindowLobby window) => wndLobby = window;

    /// <param name="page_no">number of the page, starting at 0</param>
    public void SetData(int page_no, int current_page_no)
    {
        pageNo = page_no;
        // Must follow the assignment above, because CheckVisualPage compares the stored pageNo.
        CheckVisualPage(current_page_no);
    }

    public void CheckVisualPage(int current_page_no)
    {
        SetVisible("obj_on", pageNo == current_page_no);
        SetVisible("obj_off", pageNo != current_page_no);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Reacts only to the off state, so pressing the dot of the page already shown does
        // nothing.
        if (key == "obj_off" && wndLobby != null)
            wndLobby.ChangeCurrentPage(pageNo);
    }
}
