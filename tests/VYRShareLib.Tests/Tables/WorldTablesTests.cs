/*
 * Checks the loaders for zones, areas, map marks, spawners, elevators, bosses and raids, and the
 * links between their rows. Most table tests put JSON or CSV texts into _sources under the
 * expected file names, and then read them, either through the Read helper or with the loader's own
 * Read. ConnectCommon links rows afterwards, and Check writes problems to the ErrorTracker of
 * DataManager. Reopen sends a loader through the binary format and repeats the linking. Tests of
 * plain rules, such as exit zones and waypoints, build their rows directly.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class WorldTablesTests : IDisposable
{
    readonly SourceTexts _sources = [];

    public WorldTablesTests()
    {
        DataManager.Reinstall();
        DataManager.Loader = _sources;
    }

    public void Dispose() => DataManager.Uninstall();

    static DataManager Tables => DataManager.Instance;

    /// <summary>Loads the zone table and the tables of <paramref name="loaders"/> from <see cref="_sources"/>.</summary>
    void Read(params BaseLoader[] loaders)
    {
        // Supplies an empty manor table unless the test has set its own.
        _sources.TryAdd("ManorData.json", """{ "ManorData": [] }""");
        // The zone loader goes first, because loaders such as LoaderArea find their files by the
        // spawner names of the zones, as in z1_area.csv.
        Tables.CreateLoader<LoaderZoneSetting>(0);
        foreach (var loader in loaders)
            Tables.AddLoader(loader, 0);
        // Has to follow the adding of loaders, so that properties such as loaderZoneSetting refer
        // to them.
        Tables.InitLoaderInstance();
        Tables.ReadDatas("", eServerType.None);
    }

    /// <summary>
    /// The text in more may repeat a name that is already given as an empty list, such as
    /// TicketConsume. It stands later in the object, and the later value counts. It must end with a
    /// comma.
    /// </summary>
    void SetZones(string zones, string more = "") => _sources["ZoneSettingData.json"] = $$"""
        { "TicketConsume": [], "InstanceSettingData": [], "AreaSettingData": [], "TimeLimitGroupData": [], "AddEnterDungeon": [], "PartyDungeonData": [],
          {{more}} "ZoneSettingData": [{{zones}}] }
        """;

    /// <summary>
    /// The text in more follows the last member directly, so it must begin with a comma.
    /// </summary>
    static string Zone(int id, string more = "") => $$"""{ "use": true, "zoneId": {{id}}, "spawnerName": "z{{id}}", "sceneName": "s{{id}}"{{more}} }""";

    [Fact]
    public void Dungeon_and_time_limit_rows_are_linked_to_their_zones()
    {
        SetZones(Zone(1) + "," + Zone(2) + """, { "zoneId": 3 }""", """
            "TicketConsume": [{ "enterCount": 1, "ticketCount": 4 }, { "enterCount": 2, "ticketCount": 1 }],
            "InstanceSettingData": [{ "zoneId": 1, "maxMember": 1 }, { "zoneId": 1, "maxMember": 4 }, { "zoneId": 3 }],
            "TimeLimitGroupData": [
                { "zoneId": 1, "timeGroupId": 7, "dungeonGroupId": 5, "dungeonType": 1 },
                { "zoneId": 2, "timeGroupId": 7, "dungeonGroupId": 5, "uiKey": 5, "dungeonType": 1 } ],
            "AddEnterDungeon": [{ "addEnterGroupId": 1, "enterCount": 1 }, { "addEnterGroupId": 1, "enterCount": 2 }, { "addEnterGroupId": 1, "enterCount": 4 }, { "addEnterGroupId": 2 }],
            "TimeLimitDungeonData": { "dungeonTypeOrder": "[3, 1, 2]" },
            """);
        Read(new LoaderArea());
        var zones = Tables.loaderZoneSetting;
        // Zone 3 lacks "use" and is left out, although an instance row refers to it.
        Assert.Equal([1, 2], zones.GetZoneList());
        // Zone 1 has two instance rows, and the 4 comes from the second.
        Assert.Equal(4, zones.GetZoneSettingData(1)!.GetMaxMember());
        // An enter count of 3 has no row. It gives 4, as count 1 does, not 0 or the 1 of the last
        // row.
        Assert.Equal((4, 1, 4), (zones.GetTicketConsumeCount(1), zones.GetTicketConsumeCount(2), zones.GetTicketConsumeCount(3)));
        // The order is a list inside a JSON string, which has to be parsed a second time.
        Assert.Equal([3, 1, 2], zones._timeLimitDungeonTypesOrdered!);
        // GetTimeGroupDataByZoneId finds only the first zone of a time group, GetTimeLimitGroupDataByZoneID finds every zone.
        Assert.Null(zones.GetTimeGroupDataByZoneId(2));
        Assert.Equal(2, zones.GetTimeLimitGroupDataByZoneID(2)!.zoneId);
        // The dungeon groups don't exist until ConnectCommon builds them. Both zones have dungeon
        // group 5, and the row of zone 2 then stands for it.
        Assert.Empty(zones.GetAllTimeLimitDungeonGroupDatas());
        zones.ConnectCommon();
        Assert.Same(zones.GetZoneSettingData(2)!.GetTimeGroupData(), zones.GetTimeLimitDungeonGroupDataByGroupId(5));
        zones.Check();
        // Group 1 has the counts 1, 2 and 4, so the missing 3 is reported. Group 2 has one row
        // without a count and causes no line.
        Assert.Contains("addEnterGroupId : 1, enterCount : 3)", Assert.Single(Tables.ErrorTracker.Lines));
    }

    [Theory]
    [InlineData(ZoneSettingData.eExitZoneType.Normal, 12, 0)]
    [InlineData(ZoneSettingData.eExitZoneType.CannotLastZone, 77, 0)]
    [InlineData(ZoneSettingData.eExitZoneType.UseExitZone, 3, 9)]
    [InlineData(ZoneSettingData.eExitZoneType.AllSettingZone, 3, 9)]
    [InlineData((ZoneSettingData.eExitZoneType)9, 77, 0)]
    public void The_exit_zone_depends_on_eExitZoneType(ZoneSettingData.eExitZoneType type, int expected, int spawner)
    {
        // The own zone is 12, the last zone 77 and the set exit 3. Normal stays in 12,
        // CannotLastZone goes to 77, and UseExitZone and AllSettingZone go to 3 and pass on
        // spawner 9. An undefined type falls back to the last zone.
        var zone = new ZoneSettingData { zoneId = 12, exitZoneID = 3, spawnerId = 9, exitZoneType = type };
        Assert.Equal((expected, spawner), (zone.GetExitZoneId(77, out var found), found));
    }

    [Theory]
    [InlineData(ZoneSettingData.eZoneType.Field, null, 0, "")]
    [InlineData(ZoneSettingData.eZoneType.InstanceTutorial, null, 0, "Dungeon")]
    [InlineData(ZoneSettingData.eZoneType.Field, InstanceSettingData.eDungeonType.WeekDungeon, 0, "Offence")]
    [InlineData(ZoneSettingData.eZoneType.Field, InstanceSettingData.eDungeonType.WeekDungeon, 5, "Destroy Dungeon")]
    [InlineData(ZoneSettingData.eZoneType.Field, InstanceSettingData.eDungeonType.PartyDugenon, 0, "Dungeon")]
    [InlineData(ZoneSettingData.eZoneType.Field, InstanceSettingData.eDungeonType.RaidDungeon, 0, "")]
    public void The_type_of_a_dungeon_depends_on_its_settings(ZoneSettingData.eZoneType type, InstanceSettingData.eDungeonType? dungeon, int monsters, string expected)
    {
        var zone = new ZoneSettingData { zoneType = type };
        // Without a dungeon type the zone has no instance settings, and the three checks below
        // must cope with that.
        if (dungeon is { } kind)
            zone.SetInstanceSettingData(new InstanceSettingData { dungeonType = kind, clearMonsterCount = monsters });
        // Joining the answers lets one string cover the false ones too. A WeekDungeon is an
        // Offence at 0 monsters to clear, but Destroy and Dungeon at 5.
        string[] kinds = [zone.IsDailyOffence() ? "Offence" : "", zone.IsDestoryDungeon() ? "Destroy" : "", zone.IsDungeon() ? "Dungeon" : ""];
        Assert.Equal(expected, string.Join(' ', kinds.Where(kind => kind != "")));
    }

    /// <summary>The area file has lines that end with CR LF, as on Windows, and a blank line.</summary>
    [Fact]
    public void The_most_specific_area_around_a_position_is_used()
    {
        short[] ids = [1000, 2000, 1100, 1110, 1111, 1120, 500];
        // Area 1110 alone has type 1, and area 1000 alone allows free teleport, so the answers
        // below show which area was chosen.
        SetZones(Zone(1, """, "freeTeleport": "Save" """), $$"""
            "AreaSettingData": [{{string.Join(',', ids.Select(id => $$"""{ "zoneId": 1, "areaId": {{id}}, "areaType": {{(id == 1110 ? 1 : 2)}}, "freeTeleport": {{(id == 1000 ? "true" : "false")}} }"""))}}],
            """);
        // The file starts with a byte order mark and has commas inside quoted fields. Area 1110
        // has two rectangles, while 1111, 1120 and 2000 have none.
        _sources["z1_area.csv"] = "\uFEFF" + """
            areaId,name,"leftBottom(x,y,z)","rightTop(x,y,z)",questArea
            1000,All,"(0,0,0)","(100,0,100)",false

            1110,In ner,"(10,0,10)","(20.5,0,20)",true
            1110,Far,"(50,0,50)","(60,0,60)",false
            1100,Middle,"(5,0,5)","(70,0,70)",false
            """.ReplaceLineEndings("\r\n");
        Read(new LoaderArea());
        var zones = Tables.loaderZoneSetting;
        var areas = Tables.loaderArea;
        zones.ConnectCommon();
        var zone = zones.GetZoneSettingData(1)!;
        // Ids with fewer trailing zeros are more specific and come first; among equals the higher
        // id leads, as 1120 before 1110. The row with id 500 isn't taken over.
        Assert.Equal([1111, 1120, 1110, 1100, 2000, 1000], zone.areaSettingData.Select(area => (int)area.areaId));
        // Lists the ids that have a rectangle, in the same order, with 1110 once despite its two
        // lines.
        Assert.Equal([1110, 1100, 1000], areas.GetAreaKeysByZone(1)!.Select(id => (int)id));
        // The name comes from the first line of the area and loses its space.
        Assert.Equal(("Inner", true), (areas.GetAreaName(1, 1110), areas.GetAreaData(1, 1110)![0].questArea));

        // Edges belong to an area and height doesn't count, so (20.5, 99, 20) is still in 1110,
        // while x 20.6 falls to 1100. The second position hits the other rectangle of 1110.
        Assert.Equal([1110, 1110, 1100, 1000], new[] { new Vector3(20.5f, 99, 20), new(55, 0, 55), new(20.6f, 0, 20), new(100, 0, 0) }.Select(place => (int)zone.GetAreaSettingDataByPosition(place)!.areaId));
        // The 7 must disappear: the method empties the list that it is given, fills it and returns
        // the same instance.
        List<short> all = [7];
        Assert.Same(all, zone.GetAllAreaSettingDataIdByPosition(new Vector3(15, 0, 15), ref all));
        Assert.Equal([1110, 1100, 1000], all.Select(id => (int)id));
        // The most specific area decides: 1110 is a town, 1000 isn't, and a position outside every
        // rectangle gives false.
        Assert.True(zones.IsTownArea(1, new Vector3(15, 0, 15)));
        Assert.False(zones.IsTownArea(1, new Vector3(90, 0, 90)));
        Assert.False(zones.IsTownArea(1, new Vector3(-1, 0, 0)));
        Assert.True(zones.IsFreeTeleportArea(1, new Vector3(90, 0, 90)));
        // Area 1000 also covers this position and allows teleport, but the more specific 1110
        // forbids it.
        Assert.False(zones.IsFreeTeleportArea(1, new Vector3(15, 0, 15)));
        // The children of 1000 are the areas from 1100 to 1120, not 2000. They are sorted here, so
        // that the order of the result doesn't matter.
        Assert.Equal([1111, 1120, 1110, 1100], zones.GetChildAreaSettingData(1, 1000, isIncludeSelf: false).Select(area => (int)area.areaId).OrderBy(id => id % 10 == 0)
            .ThenBy(id => id % 100 == 0).ThenByDescending(id => id));
        // Area 2000 has a settings row but no rectangle, so nothing is inside it.
        Assert.False(areas.IsInsideArea(1, 2000, new Vector3(15, 0, 15)));
    }

    [Theory]
    [InlineData("\r\n")]
    [InlineData("\n")]
    public void Map_marks_are_read_with_either_line_ending(string lineEnd)
    {
        SetZones(Zone(1) + "," + Zone(2));
        // The empty last item ends the text with a line end, which must not become a fourth mark.
        _sources["z1_mapdata.csv"] = string.Join(lineEnd, "id,dataType,\"pos(x,y)\",showTargetMap", "1,position,\"(1.5,2)\",Both",
            "1,customPosition,\"(3,4)\",World", "2,position,\"(0,0)\",No", "");
        Read(new LoaderMapUI());
        var map = Tables.loaderMapUI;
        Assert.Equal(3, map.GetZoneMapData(1).Count);
        Assert.Equal(2, map.GetZoneMapData(1, subMap: false).Count);
        Assert.Single(map.GetZoneMapData(1, subMap: true));
        // Zone 2 has no mark file, which gives an empty list, not an error.
        Assert.Empty(map.GetZoneMapData(2));
        // Two marks have id 1, and the lookup gives the first.
        Assert.Equal((new Vector2(1.5f, 2), false), (map.GetZoneMapData(1, 1)!.pos, map.GetZoneMapData(1, 1)!.IsTeleport()));
    }

    [Fact]
    public void An_elevator_lists_a_duplicate_destination_only_once()
    {
        _sources["DungeonElevator.json"] = """{ "DungeonElevator": [{ "id": 7, "npcId": 1 }, { "id": 2, "npcId": 1 }, { "id": 2, "npcId": 1, "cost": 9 }, { "id": 4, "npcId": 1 }] }""";
        var loader = new LoaderDungeonElevator();
        loader.Read("");
        // The order of the file is kept, not sorted by id. The second row with id 2 is dropped, so
        // its cost of 9 doesn't show below.
        Assert.Equal([7, 2, 4], loader.GetDungeonElevatorNPCId(1)!.Select(row => row.id));
        Assert.Equal(0, loader.GetDungeonElevatorByID(2)!.cost);
        Assert.Null(loader.GetDungeonElevatorNPCId(5));
        _sources["DungeonElevator.json"] = """{ "DungeonElevator": [{ "id": 7, "npcId": 2 }] }""";
        // Read adds to the rows that are already there. Id 7 is known from the first call, and a
        // second one throws, unlike a duplicate within one file.
        Assert.Throws<ArgumentException>(() => loader.Read(""));
    }

    [Fact]
    public void Player_spawners_are_found_by_group_and_invalid_spawners_are_reported()
    {
        // Zone 1 gets player spawners, zone 2 a file without any, and zone 3 no file at first.
        SetZones(Zone(1) + "," + Zone(2) + "," + Zone(3));
        const string header = "spawnerId,isPlayer,spawnGroupId,name,spawnTargetKey,traceDistance";
        _sources["z1_spawn.csv"] = header + "\n20,true,5,a,0,0\n10,true,2,b,0,0\n5,true,5,c,0,0\n1,false,0,dog,\"11,12,13,14\",11";
        _sources["z2_spawn.csv"] = header + "\n1,false,0,cat,11,12";
        CharacterStatData Character(eCharacterStatType type, byte sight, byte noMove) => new() { Type = type, Ai = new AiData { sight = sight, noMove = noMove } };
        var characters = new LoaderCharBaseStat
        {
            _charStatDatatDict = new()
            {
                [11] = Character(eCharacterStatType.Monster, 12, 0), [12] = Character(eCharacterStatType.Npc, 12, 1), [13] = Character(eCharacterStatType.FieldObject, 99, 0)
            }
        };
        var spawns = new LoaderSpawn();
        // Stands in for the Read helper, because the characters are filled in by hand and have no
        // source text that ReadDatas could load.
        Tables.CreateLoader<LoaderZoneSetting>(0);
        Tables.AddLoader(characters, 0);
        Tables.InitLoaderInstance();
        _sources["ManorData.json"] = """{ "ManorData": [] }""";
        Tables.loaderZoneSetting.ReadManualy("");
        spawns.Read("");

        // The lowest id wins: group 5 has 20 and 5 and gives 5. Group 9 doesn't exist, so the
        // lowest player spawner of the zone is used, again 5.
        Assert.Equal((5, 10, 5),
            (spawns.GetUserDefaultSpawnData(1, 5)!.spawnerId, spawns.GetUserDefaultSpawnData(1, 2)!.spawnerId, spawns.GetUserDefaultSpawnData(1, 9)!.spawnerId));
        Assert.Null(spawns.GetUserDefaultSpawnData(2, 5));
        // A zone with a file but no player spawner gives an empty list, whereas zone 3 without a
        // file gives null for its monsters.
        Assert.Empty(spawns.GetUserSpawnData(2)!);
        Assert.Null(spawns.GetMonsterSpawnDataByZoneId(3));
        spawns.Check();
        // The dog traces 11, less than the sight of 12 of monster 11, and key 14 has no character.
        // Key 12 can't move and key 13 is a field object, so neither is reported. The cat traces
        // 12, equal to the sight, which is enough. Zone 3 has no file and causes no line.
        Assert.Collection(Tables.ErrorTracker.Lines,
            line => Assert.Contains("id (2)    : Has not player start point", line),
            line => Assert.Contains("name: dog, spawnTargetKey: 11, traceDist: 11, sight: 12", line),
            line => Assert.Contains("Not Exist zoneId: 1, name: dog, spawnTargetKey: 14", line));
        _sources["z3_spawn.csv"] = header + "\n1,true,1,a,0,0\n1,true,2,a,0,0";
        // Spawner ids must be unique within a zone, even when the groups differ. The message names
        // the file, so that the row can be found.
        Assert.EndsWith("z3_spawn.csv: the spawner 1 stands twice", Assert.Throws<TableSourceException>(() => spawns.Read("")).Message);
    }

    [Theory]
    [InlineData(eWaypointType.oneWay, 3, 1, 0, 2, true)]
    [InlineData(eWaypointType.oneWay, 3, 2, 1, 3, false)]
    [InlineData(eWaypointType.shuttleLoop, 4, 2, 1, 3, true)]
    [InlineData(eWaypointType.shuttleLoop, 4, 3, 2, 2, true)]
    [InlineData(eWaypointType.shuttleLoop, 4, 0, 1, 1, true)]
    [InlineData(eWaypointType.shuttleLoop, 4, 1, 1, 1, true)]
    [InlineData(eWaypointType.loop, 3, 2, 1, 0, true)]
    [InlineData(eWaypointType._nWaypointType, 3, 1, 0, 1, false)]
    public void The_next_waypoint_depends_on_the_waypoint_type(eWaypointType type, int points, short current, short previous, short expected, bool goesOn)
    {
        // A one-way path stops after its last point and leaves next at 3, past the end. A shuttle
        // takes its direction from the previous point: from 2 to 3 it turns back to 2, and with
        // equal points it stays. A loop goes from 2 to 0, and an undefined type stays and stops.
        var path = new WaypointData { type = type, points = new Vector3[points] };
        Assert.Equal((goesOn, expected), (path.CalcNextWayPoint(out var next, current, previous), next));
    }

    [Fact]
    public void World_bosses_appear_in_order_or_at_random()
    {
        _sources["WorldBossData.json"] = """
            { "WorldBossData": [ { "worldBossGroup": 1, "id": 1, "order": 5 }, { "worldBossGroup": 1, "id": 2, "order": 2 }, { "worldBossGroup": 1, "id": 3 },
              { "worldBossGroup": 2, "id": 4 }, { "worldBossGroup": 2, "id": 5 } ] }
            """;
        var loader = new LoaderWorldBossData();
        loader.Read("");
        // The next boss has the lowest order above the given one: after 2 comes order 5, which is
        // id 1. After 5 or 7 it starts again at order 2. Id 3 has no order and is passed over.
        Assert.Equal([1, 2, 2], new[] { 2, 5, 7 }.Select(order => loader.GetNextWorldBossData(1, order)!.id));
        // Picks among the bosses without an order, and in group 1 that is id 3 alone.
        Assert.Equal(3, loader.GetRandomWorldBossData(1)!.id);
        // Group 2 has no orders, so the next boss is random. With 200 draws it is practically
        // certain that both turn up.
        Assert.Equal([4, 5], Enumerable.Range(0, 200).Select(_ => loader.GetNextWorldBossData(2, 0)!.id).Distinct().Order());
        Assert.Null(loader.GetNextWorldBossData(3, 1));
    }

    /// <summary>The file of the raid table also holds copies of each raid's zones.</summary>
    [Fact]
    public void Zones_and_raids_are_read_from_their_table_files()
    {
        SetZones(Zone(1), """
            "InstanceSettingData": [{ "zoneId": 1, "partyRewardId": [11, 12] }],
            "TimeLimitGroupData": [{ "zoneId": 1, "timeGroupId": 7, "timeValue": 90 }],
            """);
        _sources["RaidTable.json"] = """{ "RaidTable": [{ "raidId": 1, "phase1ZoneId": 1, "phase2ZoneId": 2, "raidType": 2 }], "RaidPointTable": [] }""";
        Read(new LoaderRaidTable());
        // Created after Read, because there is no source text for rewards. InitLoaderInstance has
        // to run again to make the new loader known.
        Tables.CreateLoader<LoaderReward>(0);
        Tables.InitLoaderInstance();
        var raid = Reopen(Tables.loaderRaidTable).GetRaidTable(1)!;
        // Reward positions count from 1, so 2 gives the second id, and 0 and 3 are out of range
        // and give 0.
        Assert.Equal(12, raid._phase1ZoneData!.GetPartyRewardId(2));
        Assert.Equal(0, raid._phase1ZoneData.GetPartyRewardId(3));
        Assert.Equal(0, raid._phase1ZoneData.GetPartyRewardId(0));
        Assert.Equal(90, raid._phase1ZoneData.GetTimeValue());
        // The raid names zone 2, which isn't in the zone table, so no copy exists.
        Assert.Null(raid._phase2ZoneData);
        // The raid sets no zone for its third phase, so that phase matches zone 0. Zone 103
        // matches none.
        Assert.Equal((eRaidPhase.RaidPhase3, eRaidPhase.None, eRaidType.Party), (raid.GetRaidPhase(0), raid.GetRaidPhase(103), raid.GetRaidType()));
        Assert.Equal("s1", Reopen(Tables.loaderZoneSetting).GetSceneName(1));
    }

    /// <summary>Older table files lack members that were added later.</summary>
    [Fact]
    public void World_tables_missing_in_older_files_are_empty()
    {
        // These loaders have read nothing. Single rows come back as null, lists as empty and
        // counts as 0, and the linking and checks in Reopen must not fail on them.
        Assert.Empty(Reopen(new LoaderZoneSetting()).GetZoneList());
        Assert.Null(Reopen(new LoaderZonePreload()).GetZonePreloadData(1));
        Assert.Null(Reopen(new LoaderArea()).GetAreaData(1, 1));
        Assert.Empty(Reopen(new LoaderMapUI()).GetZoneMapData(1));
        Assert.Equal([0, 0], Reopen(new LoaderWorldMapData()).GetWorldMapPosition(1));
        Assert.Empty(Reopen(new LoaderZoneTeleportTable()).GetLstDataFromNPCId(1));
        Assert.Null(Reopen(new LoaderFlight()).GetFlightData(1, 1));
        Assert.Null(Reopen(new LoaderStageTable()).GetStageTable(1));
        Assert.Equal(0, Reopen(new LoaderTowerTable()).GetMaxTowerTable());
        Assert.Null(Reopen(new LoaderColosseumData()).GetColosseumData(1));
        Assert.Equal(0, Reopen(new LoaderBossStatusBoard()).GetBossStatusBoardCostMaxTryCount(1));
        Assert.Empty(Reopen(new LoaderParentsSpawner()).GetParentsSpawnerTablesHasSomeSpawner([1]));
        Assert.Empty(Reopen(new LoaderSpawnTable()).GetSpawnTables(1));
    }

    static T Reopen<T>(T loader) where T : BaseLoader
    {
        // The multi maps need a step before writing and its counterpart after reading, which must
        // come before the connect calls that may look rows up. Check runs last, on the linked
        // rows.
        loader.OnMultiMapSerialize();
        var result = new BinaryDeserializer().BinaryReadFromAsset<T>(BinarySerializer.ToBytes(loader))!;
        result.OnMultiMapDeserialize();
        result.ConnectCommon();
        result.ConnectServer();
        result.Check();
        return result;
    }
}
