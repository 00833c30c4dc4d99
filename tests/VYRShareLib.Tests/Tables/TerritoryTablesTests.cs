/*
 * Checks what the ancient tablet, religion, siege and alliance loaders compute from their rows.
 * The tablet test supplies JSON texts through _sources, which is set as DataManager.Loader, and
 * calls Read on the loader; the other tests fill the loaders' dictionaries directly. The siege
 * test also registers a zone loader in DataManager, because ConnectCommon looks zones up there.
 * The constructor reinstalls DataManager and Dispose uninstalls it, so that registered loaders and
 * error lines don't leak from one test into the next.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

/// <summary>
/// DataManager is shared by the whole process. Test classes in one xUnit collection don't run in
/// parallel, so they can't replace it under each other.
/// </summary>
[Collection(nameof(DataManager))]
public sealed class TerritoryTablesTests : IDisposable
{
    readonly SourceTexts _sources = [];

    public TerritoryTablesTests()
    {
        DataManager.Reinstall();
        DataManager.Loader = _sources;
    }

    public void Dispose() => DataManager.Uninstall();

    [Fact]
    public void An_ancient_tablet_opens_at_the_lowest_level_of_its_pieces()
    {
        _sources["AncientTabletData.json"] = """
            { "ancientTabletData": [{ "ancientTabletGroupId": 3, "setStatusEffectId2": 5, "setStatusEffectId": [9], "studyGold6": 60, "studyProb6": 7 }, { "ancientTabletGroupId": 4 }, { "ancientTabletGroupId": 5, "minOpenLevel": 10 }] }
            """;
        string Piece(int id, int group, int level, string type) => $$"""{ "id": {{id}}, "ancientTabletGroupId": {{group}}, "ancientTabletPieceId": {{id}}, "requiredLevel": {{level}}, "ApplyClass": "{{type}}", "statValue_6": 8 }""";
        _sources["AncientTabletPieceData.json"] = $$"""
            { "ancientTabletPieceData": [{{string.Join(',', Piece(1, 3, 30, "Melee"), Piece(2, 3, 20, "Sword"), Piece(3, 3, 20, "Range"), Piece(4, 3, 40, "Magic"), Piece(5, 4, 0, "Melee"), Piece(6, 4, 25, "Range"), Piece(7, 5, 20, "Range"), Piece(8, 9, 1, "Range"))}}] }
            """;
        var loader = new LoaderAncientTablet();
        loader.Read("");
        // Group 3 has pieces at 30, 20, 20 and 40: the lowest is 20, and Sword is the first of the
        // two there. Group 4 passes over level 0 and takes 25. Group 5 sets level 10 itself, so
        // its piece changes neither level nor class. Piece 8 names group 9, which has no row, and
        // adds no tablet.
        Assert.Equal([(20, eCharacterClassType.Sword), (25, eCharacterClassType.Range), (10, eCharacterClassType.None)],
            loader.GetAncientTabletGroupList().Values.Select(tablet => (tablet.minOpenLevel, tablet.ApplyClass)));
        // The numbered member setStatusEffectId2 lands at index 2; the 9 from the plain array
        // doesn't appear.
        Assert.Equal([0, 0, 5, 0], loader.GetAncientTabletGroupData(3)!.setStatusEffectId!);
        Assert.Equal(8, loader.GetAncientTabletPieceData(3, 2)!.statValue![6]);
        Assert.Equal(3012, LoaderAncientTablet.MakeAncientTabletKey(3, 12));

        var gold = 1;
        var scroll = 2;
        var chance = 3;
        // Group 7 has no row, so the ref arguments keep their values.
        loader.GetAncientTabletStudyValue(7, 6, ref gold, ref scroll, ref chance);
        Assert.Equal((1, 2, 3), (gold, scroll, chance));
        // A known group overwrites the three arguments, with 0 for the scroll that its row lacks.
        // Level 7 below has no values at all and gives zeros.
        loader.GetAncientTabletStudyValue(3, 6, ref gold, ref scroll, ref chance);
        Assert.Equal((60, 0, 7), (gold, scroll, chance));
        loader.GetAncientTabletStudyValue(3, 7, ref gold, ref scroll, ref chance);
        Assert.Equal((0, 0, 0), (gold, scroll, chance));
    }

    [Fact]
    public void A_religion_zone_is_found_only_if_exactly_one_fits_the_level()
    {
        ReligionZoneData Zone(int id, int from, int to) => new() { id = id, religionId = 1, revelationId = 2, pcLevelMin = from, pcLevelMax = to };
        ReligionBuffData Buff(int id, int religion, int group) => new() { buffId = id, religionId = religion, buffGroup = group, buffskillEffectId = 7 };
        var loader = new LoaderReligion
        {
            _religionZoneData = new() { [1] = Zone(1, 10, 20), [2] = Zone(2, 20, 30) },
            _religionBuffData = new() { [1] = Buff(1, 1, 3), [2] = Buff(2, 1, 4), [3] = Buff(3, 2, 1), [4] = Buff(4, 1, 0) },
        };
        // The two ranges meet at 20, where both zones fit and the result is null, as it is at 9
        // and 31, where none fits.
        Assert.Equal([0, 1, 0, 2, 0], new[] { 9, 10, 20, 21, 31 }.Select(level => loader.GetReligionZoneData(1, 2, level)?.id ?? 0));
        // Buff 4 has group 0 and is returned along with group 3. Buff 3 has another religion.
        Assert.Equal([1, 4], loader.GetReligionIdAndGroupIdData(1, 3).Select(buff => buff.buffId));
        // The shared effect 7 is listed once per buff, without removing duplicates.
        Assert.Equal([7, 7, 7, 7], loader.GetReligionAllEffectSkillId());
        Assert.Throws<KeyNotFoundException>(() => loader.GetRandomRevelationPb(1));
    }

    [Fact]
    public void Zones_are_linked_to_their_castle_and_noble_titles_to_their_points()
    {
        var zone = new ZoneSettingData();
        DataManager.Instance.AddLoader(new LoaderZoneSetting { _zoneSettingDataDict = new() { [2] = zone } }, 0);
        DataManager.Instance.InitLoaderInstance();
        // Siege 5 names zone 9, which doesn't exist. ConnectCommon accepts that, and the castle
        // still counts.
        var sieges = new LoaderSiegeWarFareTable
        {
            _siegeWarfareDict = new() { [1] = new() { Id = 1, zoneId = 2, ownerSpawnerId = 4, neutralitySpawnerId = 6 }, [5] = new() { Id = 5, zoneId = 9 } },
        };
        sieges.ConnectCommon();
        Assert.Equal((1, 2), (zone.GetSiegeWareTable()!.Id, sieges.CastleTotalCount()));
        Assert.Equal([0, 4, 0, 6, 0], Enumerable.Range(0, 5).Select(type => zone.GetSiegeWareTable()!.GetSpawner((eSiegeSpawnerType)type)));

        // The second title is stored under key 5 but has id 6, which Check reports below.
        var alliances = new LoaderAlliance
        {
            _nobleTitleDataDic = new() { [1] = new() { id = 1, rewardGroupId = 5, requireRenownPoint = 10 }, [5] = new() { id = 6, rewardGroupId = 5 } },
        };
        Assert.Equal([5, 5], alliances.GetAllianceAllEffectSkillId());
        Assert.Equal((10, 0), (alliances.GetNobleTitleNeedPoint(1), alliances.GetNobleTitleNeedPoint(6)));
        alliances.Check();
        Assert.Contains("id (6) is invalid", Assert.Single(DataManager.Instance.ErrorTracker.Lines));
    }
}
