/*
 * Tests the window of fight records by feeding it server messages and clicking its buttons, as a
 * player would. The constructor enters the game and opens the window from the menu, so each test
 * starts with it on screen. Fight builds records dated back from the server's local time, Receive
 * delivers them, and Listed reads the ids in the order that the window has sorted them.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class RecordWindowTests : GuildGame
{
    public RecordWindowTests()
    {
        EnterAs();
        OpenFromMenu("btn_battlehistory");
    }

    static WindowRecorder Window => UIManager.Find<WindowRecorder>()!;

    [Fact]
    public void Fight_records_are_listed_newest_first_and_can_be_filtered()
    {
        // The records are 30, 5 and 20 minutes old, so newest first gives 2, 3, 1 and not the
        // order of arrival.
        Receive(new SC_PKRecordList { recordList = [Fight(1, eRecordType.Kill, 30), Fight(2, eRecordType.Help, 5), Fight(3, eRecordType.Death, 20)] });
        Assert.Equal([2, 3, 1], Listed());
        // Toggle 1 leaves the death and toggle 2 the kill. The help record appears only under
        // toggle 3, which lists everything again.
        foreach (var (toggle, ids) in ((int, int[])[])[(1, [3]), (2, [1]), (3, [2, 3, 1])])
        {
            Click("WindowRecorder/btn_sort");
            Click($"btn_sortType2_{toggle}");
            Assert.Equal(ids, Listed());
            Assert.True(Window.IsShow);
            Assert.False(UIManager.IsShown<CardRecorderSort>());
        }
    }

    [Fact]
    public void A_taunt_keeps_its_fight_record_when_the_list_is_refreshed()
    {
        Receive(new SC_PKRecordList { recordList = [Fight(1, eRecordType.Kill, 30)] });
        Click("btn_ridicule");
        // This list arrives between the click on the taunt and its confirmation and no longer
        // contains record 1. The popup must still send id 1.
        Receive(new SC_PKRecordList { recordList = [Fight(2, eRecordType.Death, 59.9)] });
        Click("PopUpPrice/bt_Ok2");
        Assert.Equal(1, Assert.Single(Sent<CS_PKRidicule>()).recordId);
        Assert.Equal((1, 0), (ScreenQuery.Objects("btn_revenge").Count, ScreenQuery.Objects("btn_ridicule").Count));
        // The record is 59.9 minutes old, 6 seconds short of an hour. After 8 seconds it has
        // passed the hour and its revenge button must be gone.
        PassSeconds(8);
        Assert.Empty(ScreenQuery.Objects("btn_revenge"));
    }

    [Fact]
    public void The_list_of_fight_records_fills_a_window_that_becomes_higher()
    {
        Receive(new SC_PKRecordList { recordList = [.. Enumerable.Range(1, 40).Select(static id => Fight(id, eRecordType.Kill, id))] });
        Screen.TellSize(960, 1080);
        Frames(2);
        var list = Window.GetUIEventObjectMust<UIReuseGrid>("obj_grid");
        var cards = UI.GetUIList().OfType<ListCardRecorder>().Count(static card => card.Object.ActiveInHierarchy);
        // The visible cards times the height of a cell must cover the view, or the lower part of
        // the higher window would stay blank.
        Assert.True(cards * list.m_cellHeight >= list.GetInParents<UIReuseScrollView>()!.panel!.ViewSize.Y, $"The list ends after {cards} lines");
    }

    static IEnumerable<int> Listed() => Enumerable.Range(0, Window.GetSortedListCount()).Select(index => Window.GetSortedListData(index)!.recordId);

    static PKRecord Fight(int id, eRecordType type, double minutesAgo) => new()
    {
        recordId = id, recordType = (byte)type, targetCharName = $"Foe{id}", characterId = 1, recordDate = GameManager.Instance.GetServerLocalTime().AddMinutes(-minutesAgo),
    };
}
