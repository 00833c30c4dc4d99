/*
 * Fills the chat panel's emoji and macro grids with pooled cards, and sends a macro's text when
 * its card is selected. CreateCards calls CreateEmoji and CreateMacro when the panel is first
 * shown, after OnInit has set emojiPageGrid. Emoji cards and page cards share that grid, so both
 * ways of filling it start with EmptyEmojiGrid. For pages, CalculateDefaultInfo has to run first,
 * because the page cards and points are built from the values it stores.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// The chat panel's lists of emojis and macros.
public partial class WidgetHudChatExpand
{
    /// <summary>
    /// NoPage lets the first centred page through: SetupCenterOn compares page 1 with 999 + 1 and
    /// goes on. A start value of 0 would make it skip page 1 and leave its toggle unset.
    /// </summary>
    const int PhrasePoolSize = 10, PagePoolSize = 3, NoPage = 999;

    readonly List<CardHudChatMacro> listCardBtnChatMacro = [];
    readonly List<CardHudChatEmoji> listCardEmoji = [];
    readonly List<CardHudEmojiPage> listCardEmojiPage = [];
    readonly List<Toggle> listEmojiPageToggle = [];
    Grid emojiPageGrid = null!;
    float emojiGridSize;
    /// <summary>
    /// Stays 0 until CalculateDefaultInfo runs, and until then the page loops create no cards or
    /// points.
    /// </summary>
    int maxPage;

    /// <summary>Index of the shown page, from 0. <see cref="CardHudEmojiPage.Page"/> counts from 1.</summary>
    int currentPage = NoPage;

    public void CreateEmoji() => CreateEmojiCard();

    [PublicAPI]
    public void CalculateDefaultInfo()
    {
        maxPage = Chat.GetEmojiMaxPage();
        emojiGridSize = emojiPageGrid.CellWidth;
        emojiPageGrid.Object.GetOrAddComponent<CenterOnChild>().Centered = SetupCenterOn;
    }

    [PublicAPI]
    public void CreateEmojiPageCard()
    {
        EmptyEmojiGrid();
        CardPool.Create<CardHudEmojiPage>(PagePoolSize, static card => card.PushCard()); // does nothing if the pool exists
        for (var page = 1; page <= maxPage; page++)
        {
            var card = CardGrid.ShowExisting(ResourceManager.PopType<CardHudEmojiPage>(), emojiPageGrid.Object);
            card.SetInfo(emojiGridSize, maxPage);
            card.Page = page;
            listCardEmojiPage.Add(card);
        }
        emojiPageGrid.Reposition();
    }

    [PublicAPI]
    public void CreateEmojiPagePoint()
    {
        var points = GetUIEventObjectMust<Grid>("grid_emojipage");
        DeleteAllObject(points);
        // The old toggles belong to the deleted points, so SetupCenterOn must not find them here.
        listEmojiPageToggle.Clear();
        for (var page = 0; page < maxPage; page++)
        {
            var point = UIManager.Instance.CreateUIObject(UIName.HUD_EMOJI_PAGE_POINT, points.Transform)!;
            listEmojiPageToggle.Add(point.GetInChildren<Toggle>(inactiveToo: true)!);
        }
        points.Reposition();
    }

    /// <summary>Runs when a page of emojis is centred. Makes it the current page.</summary>
    [PublicAPI]
    public void SetupCenterOn(SceneObject centred)
    {
        // Skips the page that is already current. card.Page counts from 1, currentPage from 0.
        if (centred.GetComponent<CardHudEmojiPage>() is not { } card || card.Page == currentPage + 1)
            return;
        // Page 3 gives index 2, the third toggle. If no points were created, only currentPage
        // changes.
        currentPage = card.Page - 1;
        if (currentPage < listEmojiPageToggle.Count)
            listEmojiPageToggle[currentPage].Set(value: true, notify: false);
    }

    /// <summary>
    /// The cast holds because CreateMacro gives this handler to macro cards. An open
    /// PopUpInputSmallBox stops sending whatever the text is.
    /// </summary>
    static void OnSelectCardBtnChatMacro(UICard card)
    {
        var text = ((CardHudChatMacro)card).macroString;
        if (UIManager.IsShown<PopUpInputSmallBox>())
            Toast.Say("UIMacroUseError_EditPopup");
        else if (text.Length == 0 || text == CardHudChatMacro.NoMessage)
            Toast.Say("UIMacroChatNoMsg");
        else
            Chat.SendChat(text, eChatType.Normal, targetName: "", items: null);
        TypeOn();
    }

    void EmptyEmojiGrid()
    {
        // CreateEmojiCard pops its cards right after this and needs the pool to exist.
        CardPool.Create<CardHudChatEmoji>(PhrasePoolSize, static card => card.PushCard()); // does nothing if the pool exists
        CardPool.PushAll(listCardEmoji);
        CardPool.PushAll(listCardEmojiPage);
    }

    void CreateEmojiCard()
    {
        EmptyEmojiGrid();
        foreach (var row in Chat.GetEmojiDatas(page: 1))
        {
            var card = ResourceManager.PopType<CardHudChatEmoji>();
            card.ShowIn(emojiPageGrid, row);
            listCardEmoji.Add(card);
        }
        emojiPageGrid.Reposition();
    }

    /// <summary>
    /// Does not empty the grid first, unlike CreateEmojiCard, so a second call would add a second
    /// set of cards. CreateCards avoids that by returning early once it has line cards.
    /// </summary>
    void CreateMacro()
    {
        CardPool.Create<CardHudChatMacro>(PhrasePoolSize, static card => card.PushCard()); // does nothing if the pool exists
        var grid = GetUIEventObjectMust<Grid>("grid_macro");
        foreach (var (slot, text) in Chat.GetMacroData().Index())
        {
            var card = ResourceManager.PopType<CardHudChatMacro>();
            card.macroIndex = slot;
            card.macroString = text;
            card.EventSelect = OnSelectCardBtnChatMacro;
            CardGrid.ShowExisting(card, grid.Object);
            listCardBtnChatMacro.Add(card);
        }
        grid.Reposition();
    }
}
