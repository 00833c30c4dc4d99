/*
 * Checks how the back key treats windows: it closes a question without touching the window below,
 * and it returns from one window to the one before. AssertStays takes the visible label texts of a
 * window, covers it with a message box, presses back and compares. Each window is first moved away
 * from its opening state, because a window that reset itself would otherwise look unchanged.
 */
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Windows keep their state while a question covers them.</summary>
public sealed class CoveredWindowTests : ItemGame
{
    const int KeeperOfWishes = 2029, Material = 1309, OtherMaterial = 1324;

    [Fact]
    public void The_back_key_on_a_question_leaves_the_window_below_as_it_was()
    {
        Enter();
        Stage.Give(Material, 60);
        Stage.Give(OtherMaterial, 60);

        var pets = Open<WindowPet>();
        Click("btn_lefttab3");
        Press(pets.Object.AllInChildren<CardPetInven>().Single(static card => card is { index: 2, petdata: not null }).Object);
        AssertStays(pets);

        var book = Open<Windowcollection>();
        PopupMenuSide.ChangeTab(1);
        Pass(0.5f);
        Press(book.Object.AllInChildren<ListCardCollectionItem>().First(), "btn_fold");
        AssertStays(book);

        WindowWish.Open(Stage.Spawn(KeeperOfWishes).Id);
        Pass(0.5f);
        var wishes = UIManager.Find<WindowWish>()!;
        wishes.SetSelectItem(3);
        Click("btn_canCountMax");
        AssertStays(wishes);
        // Clears the windows opened so far before the chat, which is opened as a widget, is
        // tested.
        UI.AllHide(UIType.Window, fromUI: null);

        var chat = Open<WidgetHudChatExpand>();
        Click("btn_emoji");
        AssertStays(chat);
    }

    [Fact]
    public void The_back_key_returns_to_the_previous_window()
    {
        Enter();
        var pets = Open<WindowPet>();
        Open<WindowOption>();
        Assert.False(pets.IsShow);
        PressBack();
        Assert.True(pets.IsShow);
        Assert.True(pets.Object.ActiveInHierarchy);
    }

    /// <summary>
    /// The half second after opening lets the window settle before a test clicks in it.
    /// </summary>
    T Open<T>() where T : UIBase
    {
        var window = UIManager.Open<T>()!;
        Pass(0.5f);
        return window;
    }

    /// <summary>
    /// The window must already be in the state to be kept. Comparing texts catches a changed tab,
    /// selection or count as far as a visible label shows it.
    /// </summary>
    void AssertStays(UIBase window)
    {
        Pass(0.5f);
        var before = Texts();
        PopUpMessageBox.Show("", "?", PopUpMessageBox.ePopupType.OkCancel);
        Frames(5);
        PressBack();
        Frames(20);
        Assert.False(IsBoxShown);
        Assert.Equal(before, Texts());

        List<string> Texts() => [.. window.Object.AllInChildren<Label>().Where(static label => label.Object.ActiveInHierarchy).Select(static label => label.Text)];
    }
}
