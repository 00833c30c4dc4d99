/*
 * Checks how the event tables find their rows, work out start times and react to bad input. A test
 * either fills row objects directly or puts JSON text into _sources, which a loader then reads
 * through DataManager.Loader. DataManager is static, so the constructor installs a fresh one
 * before a test case and Dispose removes it afterwards. The collection named after it keeps these
 * tests from running in parallel with other tests that use it.
 */
using System.Globalization;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class EventTablesTests : IDisposable
{
    readonly SourceTexts _sources = [];

    public EventTablesTests()
    {
        DataManager.Reinstall();
        DataManager.Loader = _sources;
    }

    public void Dispose() => DataManager.Uninstall();

    /// <summary>Times begin with the day of the month: "06" is Tuesday, 6 May 2025.</summary>
    [Theory]
    [InlineData(10, 0, "06 09:59:59", "06 10:00", "05 10:00")]
    [InlineData(10, 0, "06 10:00:00", "06 10:00", "06 10:00")]
    [InlineData(10, 0, "06 10:00:00.5", "07 10:00", "06 10:00")]
    [InlineData(0, 0, "06 23:59", "07 00:00", "06 00:00")]
    [InlineData(10, 2, "10 11:00", "12 10:00", "05 10:00")]
    [InlineData(10, 4, "06 09:00", "06 10:00", "29 10:00")]
    [InlineData(10, 4, "06 11:00", "13 10:00", "06 10:00")]
    [InlineData(10, 64, "05 11:00", "10 10:00", "03 10:00")]
    [InlineData(10, 18, "06 11:00", "08 10:00", "05 10:00")]
    [InlineData(10, 128, "06 11:00", "07 10:00", "06 10:00")]
    public void Start_times_of_events_follow_their_hour_and_weekdays(int hour, short days, string now, string next, string last)
    {
        // dayOfWeek is a mask of 1 << DayOfWeek: 18 = 2 + 16 is Monday and Thursday, so from
        // Tuesday the 6th the next start is the 8th and the last was the 5th. A mask with none of
        // the seven bits, 0 or 128, means daily. A time equal to the start counts as both next and
        // last.
        var row = new ServerEventData { hour = hour, dayOfWeek = days, endMinute = 90 };
        var time = DateTime.Parse("2025-05-" + now, CultureInfo.InvariantCulture);
        Assert.Equal(next, row.GetNextServerEventStartTime(time).ToString("dd HH:mm", CultureInfo.InvariantCulture));
        Assert.Equal(last, row.GetLastServerEventStartTime(time).ToString("dd HH:mm", CultureInfo.InvariantCulture));
        // endMinute is a length counted from the start, not a minute of the clock.
        Assert.Equal(90, (row.GetLastServerEventEndTime(time) - row.GetLastServerEventStartTime(time)).TotalMinutes);
    }

    [Fact]
    public void Weekdays_of_events_are_given_by_mask_or_number()
    {
        // With several bits set the earliest day from Sunday on wins: 34 = 2 + 32 gives Monday
        // rather than Friday.
        Assert.Equal([DayOfWeek.Monday, DayOfWeek.Sunday], new short[] { 34, 65 }.Select(mask => new EventData { dayOfWeek = mask }.GetDayOfWeek()));
        // Here the day is a number, not a mask: DayOfWeek + 1, so 1 is Sunday and 7 is Saturday,
        // while 0 matches Friday too because it stands for no restriction.
        Assert.Equal([true, true, false, true, false],
            new (DayOfWeek, short)[] { (DayOfWeek.Sunday, 1), (DayOfWeek.Saturday, 7), (DayOfWeek.Monday, 1), (DayOfWeek.Friday, 0), (DayOfWeek.Friday, 64) }
            .Select(ask => EventDataHelper.IsMatchDayOfWeek(ask.Item1, ask.Item2)));
    }

    [Theory]
    [InlineData("ar-SA")]
    [InlineData("th-TH")]
    public void Event_dates_are_the_same_in_every_culture(string culture)
    {
        var before = CultureInfo.CurrentCulture;
        // These cultures use other default calendars, so a parse that followed the current culture
        // would read the year 2019 differently.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);
        try
        {
            var row = new ServerEventData { startDate = "2019-05-01 10:00:00" };
            row.SetDateTime();
            // No update date was set, and its time stays at the default instead of throwing; an
            // empty start date does throw.
            Assert.Equal((new DateTime(2019, 5, 1, 10, 0, 0), default), (row.startDateTime, row.updateDateTime));
            Assert.Throws<FormatException>(new ServerEventData { startDate = "" }.SetDateTime);
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Events_are_found_by_type_zone_and_spawner()
    {
        // Id 3 occurs twice on purpose: the first row, HottimeBuff, has to win.
        _sources["ServerEvent.json"] = """
            { "ServerEventData": [{ "Id": 1, "eventType": "ShopReset", "parentsSpawnerId": [3, 4] }, { "Id": 2, "eventType": "ShopReset", "notifyEventDataKey": -1 }, { "Id": 3, "eventType": "HottimeBuff", "serverType": 3 }, { "Id": 3, "eventType": "HuntEvent" }],
              "NotifyEventData": [], "SvrEventDefaultRewardData": [] }
            """;
        _sources["ActorEvent.json"] = """{ "ActorZoneEventData": [{ "Id": 1, "zoneId": 5 }, { "Id": 2 }, { "Id": 3, "zoneId": 6 }], "FieldLayerEventData": [] }""";
        _sources["ActorEventData.json"] = """[{ "Id": 7 }]""";
        var loader = new LoaderEvent();
        loader.Read("");
        loader.ConnectCommon();
        // ShopReset has two rows and yields the first Id; a type without rows yields 0.
        Assert.Equal((1, 0, eEventType.HottimeBuff), (loader.GetSvrEventId(eEventType.ShopReset), loader.GetSvrEventId(eEventType.Dead), loader.GetSvrEvent(3)!.eventType));
        Assert.True(loader.IsZoneBuffEvent(3));
        Assert.True(loader.IsGlobalZoneEvent(3));
        Assert.False(loader.IsGlobalZoneEvent(9));
        Assert.Equal([false, true, true], loader.GetSvrEventDataList().Take(3).Select(row => row.IsZoneNotifyEvent()));
        // One common spawner is enough: 4 is in row 1, and the unknown 9 does no harm.
        Assert.Equal(1, Assert.Single(loader.GetServerEventDatasHasParentsSpawnerIds([4, 9])).Id);
        // Row 2 has no zoneId and is returned for zone 5 as well.
        Assert.Equal([1, 2], loader.GetActorZoneEventData(5).Select(row => row.Id));
        Assert.NotNull(loader.GetActorEventData(7));
        Assert.Equal(default, loader.GetNextServerEventTime(eEventType.Dead, DateTime.Now));
    }

    [Fact]
    public void An_error_in_the_web_event_table_is_reported_and_leaves_it_empty()
    {
        // The second row repeats Id 1. The error is recorded, not thrown, and the valid first row
        // is dropped too.
        _sources["WebEventData.json"] = """{ "WebEventData": [{ "Id": 1, "eventType": 1300 }, { "Id": 1 }] }""";
        var loader = new LoaderWebEvent();
        loader.Read("");
        Assert.Empty(loader.GetWebEventDatas(eEventType.BingoEvent));
        Assert.Single(DataManager.Instance.ErrorTracker.Lines);
    }

    [Fact]
    public void Circular_event_steps_are_listed_only_once_and_event_monsters_are_found()
    {
        var nodes = new LoaderEventNode
        {
            _eventNodeDataDict = new() { [5] = new() { Id = 5, linkEvent = 7 }, [7] = new() { Id = 7, linkEvent = 5 }, [8] = new() { Id = 8, linkEvent = 9 } },
        };
        // 5 and 7 link to each other, so the walk must stop at a visited node; 8 links to a
        // missing node and yields itself alone.
        Assert.Equal([2, 1, 0], new[] { 5, 8, 0 }.Select(id => nodes.GetEventNodeDataList(id).Length));

        _sources["EventMonsterData.json"] = """{ "anything": [{ "monsterId": 1, "summonMonsterId": 20, "zoneId": 4 }] }""";
        var loader = new LoaderEventMonster();
        loader.Read("");
        // The lookups have to be prepared before writing and restored after reading, hence this
        // call and its counterpart on the copy.
        loader.OnMultiMapSerialize();
        var again = new BinaryDeserializer().BinaryReadFromAsset<LoaderEventMonster>(BinarySerializer.ToBytes(loader))!;
        again.OnMultiMapDeserialize();
        Assert.True(again.HasSummonMonsterId(20));
        Assert.False(again.HasSummonMonsterId(1));
        Assert.Single(again.GetEventMonsterData(4));
        Assert.Empty(again.GetEventMonsterData(9));
    }
}
