/*
 * Checks what the quest, achievement, collection and trigger tables make of their rows once they
 * are connected: links between rows, step numbers, lookups and reported errors. The constructor
 * installs a new DataManager that reads from memory, and Dispose removes it again. A test either
 * builds a loader by hand or registers loaders with the manager, connects them, and then queries
 * the result. The quest tests share Connect for this, and problems found on the way are read back
 * through Errors.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

/// <summary>
/// DataManager is static state, so the classes that use it share one xUnit collection; tests within
/// a collection do not run in parallel and cannot replace each other's manager.
/// </summary>
[Collection(nameof(DataManager))]
public sealed class QuestTablesTests : IDisposable
{
    /// <summary>
    /// The manager holds this same dictionary, so a test can still add a table after the
    /// constructor has run, as long as it does so before the loader's Read.
    /// </summary>
    readonly SourceTexts _sources = new() { ["ZoneSettingData.json"] = "", ["ManorData.json"] = "" };

    public QuestTablesTests()
    {
        DataManager.Reinstall();
        DataManager.Loader = _sources;
    }

    public void Dispose() => DataManager.Uninstall();

    /// <summary>
    /// Read anew on each use, because xUnit runs the constructor, and with it Reinstall, for each
    /// test; a stored instance could belong to an earlier one.
    /// </summary>
    static DataManager Tables => DataManager.Instance;
    static IEnumerable<string> Errors => Tables.ErrorTracker.Lines;

    /// <summary>
    /// Registers the partial quest loaders first, then the LoaderQuest that combines them, and
    /// connects only after InitLoaderInstance, since Tables.loaderQuest is read right after it.
    /// Tables that are not passed become empty arrays, not null.
    /// </summary>
    static LoaderQuest Connect(EpicQuestData[]? epic = null, ZoneQuestData[]? zone = null, EventQuestData[]? events = null, DailyQuestData[]? daily = null,
        WeeklyQuestData[]? weekly = null)
    {
        Tables.AddLoader(new LoaderQuest_Epic { dataObject = epic ?? [] }, 0);
        Tables.AddLoader(new LoaderQuest_Daily { dailyDataObject = daily ?? [], weeklyDataObject = weekly ?? [] }, 0);
        Tables.AddLoader(new LoaderQuest_Event { eventDataObject = events ?? [] }, 0);
        Tables.AddLoader(new LoaderQuest_Zone { zoneDataObject = zone ?? [] }, 0);
        Tables.AddLoader(new LoaderQuest_Instance { dataObject = [] }, 0);
        Tables.CreateLoader<LoaderQuest>(0);
        Tables.InitLoaderInstance();
        Tables.loaderQuest.ConnectCommon();
        return Tables.loaderQuest;
    }

    [Fact]
    public void Quests_are_linked_to_their_previous_quest_and_duplicate_ids_are_reported()
    {
        // Quest 10 names 20, which does not exist, and 30, which does. Id 40 is both daily and
        // weekly, and id 10 is both epic and zone, so each of these two ids occurs twice.
        var quests = Connect(
            epic: [new() { questId = 10, nextQuestId = [20, 0, 30] }, new() { questId = 30, nextQuestId = [30] }, new() { questId = 31, nextQuestId = [0, 10] }],
            daily: [new() { questId = 40 }], weekly: [new() { questId = 40 }], zone: [new() { questId = 10, acceptNpc = 7 }]);
        Assert.Equal([10, 30, 31, 40], quests.QuestDataDict.Keys);
        // Quest 30 keeps 10 as its previous quest although it also names itself. Quest 10 has
        // none, because the list of quest 31 that names it starts with 0.
        Assert.Equal((10, 0), (quests.GetQuestData(30)!.prevQuestId, quests.GetQuestData(10)!.prevQuestId));
        // A list whose first entry is 0 counts as no next quests at all, whatever follows.
        Assert.Null(quests.GetQuestData(31)!.GetNextQuestIDs());
        // The epic row wins over the zone row with the same id, and below the daily row wins over
        // the weekly one.
        Assert.IsType<EpicQuestData>(quests.GetQuestData(10));
        Assert.Single(quests.GetDailyQuestDatas());
        Assert.Empty(quests.GetWeeklyQuestDatas());
        Assert.Contains("nextQuestId is invalid. : Quest ID[10]", string.Join('\n', Errors));
        // One error for the missing quest 20 and one for each of the duplicate ids 10 and 40; the
        // 0 in the list of quest 10 is no error.
        Assert.Equal(3, Errors.Count());

        HashSet<int> repeated = [5];
        // The set is emptied before it is filled, so 5 disappears. Quest 10 is found through the
        // zone row with acceptNpc 7, although the dictionary holds the epic row for that id.
        quests.FindRepeatQuestIDsByCharID(7, repeated);
        Assert.Equal([10], repeated);
    }

    [Fact]
    public void Steps_of_quest_chains_are_numbered_even_in_cycles()
    {
        // Chains that loop: 102 and 110 name themselves, and 120 and 121 name each other. Quest
        // 105 is named as a second entry by 101, by the guide quest 130 and by the event quest
        // 202.
        var quests = Connect(
            zone:
            [
                new() { questId = 100, isDefault = 1, isHide = true, categoryZoneID = 3, nextQuestId = [101] }, new() { questId = 101, nextQuestId = [102, 105] },
                new() { questId = 102, nextQuestId = [102] }, new() { questId = 105 },
                new() { questId = 110, isDefault = 1, nextQuestId = [110] },
                new() { questId = 120, isDefault = 1, nextQuestId = [121] }, new() { questId = 121, nextQuestId = [120] },
                new() { questId = 130, isDefault = 1, completeNpc = 7, zoneQuestCategory = eZoneQuestCategory.Guide, nextQuestId = [105] }, new() { questId = 131, completeNpc = 7, zoneQuestCategory = eZoneQuestCategory.Guide },
            ],
            events: [new() { questId = 201, isDefault = 1, nextQuestId = [202] }, new() { questId = 202, nextQuestId = [105] }]);
        (int, int) Place(int id) =>
            quests.GetQuestData(id) switch { ZoneQuestData zone => (zone.defaultId, zone.step), EventQuestData other => (other.defaultId, other.step), _ => default };
        // Each pair is the default quest that starts the chain and the step counted from 1, so
        // 100, 101, 102 give steps 1, 2, 3 and a loop stops at the first quest already numbered.
        // None of the three quests naming 105 gives it a place, and guide quest 130 gets none
        // despite isDefault.
        Assert.Equal([(100, 1), (100, 2), (100, 3), (0, 0), (110, 1), (120, 1), (120, 2), (0, 0), (201, 1), (201, 2)],
            new[] { 100, 101, 102, 105, 110, 120, 121, 130, 201, 202 }.Select(Place));
        // isHide and categoryZoneID are set only on quest 100 and are carried down the chain to
        // 102.
        Assert.Equal((true, 3, 101),
            (((ZoneQuestData)quests.GetQuestData(102)!).isHide, ((ZoneQuestData)quests.GetQuestData(102)!).categoryZoneID, quests.GetQuestData(102)!.prevQuestId));
        // Quests 130 and 131 are both guides completed at NPC 7. The first one stays, and the
        // clash is the only error, so the loops above are not reported.
        Assert.Equal(130, quests.GetZoneGuideQuest(7)!.questId);
        Assert.Contains("Quest ID[131, 130]", Assert.Single(Errors));
    }

    [Fact]
    public void Epic_quest_groups_are_sorted_by_their_first_quest()
    {
        var loader = new LoaderQuest_Epic
        {
            dataObject = [new() { questId = 5 }, new() { questId = 3, groupID = 9 }, new() { questId = 8, groupID = 9 }, new() { questId = 1 }],
        };
        // Connected twice on purpose: the second call must rebuild the list, not append the groups
        // again.
        loader.OnConnectComplete();
        loader.OnConnectComplete();
        // Quests 3 and 8 share group 9, so 3 becomes the key and 8 its only follower. Quests
        // without a group stand alone and are not merged with each other.
        Assert.Equal(["1:", "3:8", "5:"], loader.sortedGroupQuestPairList.Select(group => $"{group.Key.questId}:{string.Join(',', group.Value.Select(quest => quest.questId))}"));
    }

    [Fact]
    public void Reward_and_zone_and_next_quest_depend_on_the_quest_type()
    {
        var guide = new ZoneQuestData { zoneQuestCategory = eZoneQuestCategory.Guide, nextQuestId = [1] };
        Assert.Equal((eQuestCategory.ZoneGuide, eItemGeneratorType.Quest), (guide.questCategory, guide.GetQuestRewardGenType()));
        // A guide quest hides its next quests even though nextQuestId is filled, while the weekly
        // quest below returns its whole array, including the trailing 0.
        Assert.Null(guide.GetNextQuestIDs());
        Assert.Null(guide.GetZoneQuestData());
        Assert.Same(guide, guide.GetZoneGuideQuestData());
        Assert.Equal([512, 0], new WeeklyQuestData { nextQuestId = [512, 0] }.GetNextQuestIDs()!);
        Assert.Equal(eItemGeneratorType.Achievement, new AchievementData().GetQuestRewardGenType());

        var quest = new EpicQuestData { requireLevel = 35, failType = 8 };
        // The offset is the required level minus the given one: 35 - 30 = 5.
        Assert.Equal((5, 0), (quest.GetQuestLevelOffset(30), quest.GetQuestLevelOffset(35)));
        Assert.True(quest.isDisconnectFailEpicQuest);
        // With no questAreaId set, zone 7 is accepted but zone 0 is not. Once an area is required,
        // no zone matches until SetAreaData supplies the zone of that area.
        Assert.False(quest.IsQuestZone(0));
        Assert.True(quest.IsQuestZone(7));
        quest.questAreaId = 1;
        Assert.False(quest.IsQuestZone(7));
        quest.SetAreaData(new AreaTriggerData { areaId = 3012, zoneId = 7 });
        // The parent area is the thousands part of the area id, so 3012 gives 3. For 256000 that
        // part would be 256, which wraps to 0 in a byte.
        Assert.Equal((3, true), (quest.ParentAreaId, quest.IsQuestZone(7)));
        quest.SetAreaData(new AreaTriggerData { areaId = 256_000 });
        Assert.Equal(0, quest.ParentAreaId);

        // Only types 1 to 12 have a key; the values just outside, 0 and 13, give an empty string.
        Assert.Equal("QuestType1", QuestDataHelper.GetQuestTypeLocalizeKey((eQuestType)1));
        Assert.Equal("QuestType12", QuestDataHelper.GetQuestTypeLocalizeKey((eQuestType)12));
        Assert.Equal("", QuestDataHelper.GetQuestTypeLocalizeKey(0));
        Assert.Equal("", QuestDataHelper.GetQuestTypeLocalizeKey((eQuestType)13));
        // A 0 in the list does not end the search, so 5 is found behind it, but zone 0 itself is
        // never a required zone, even when listed.
        Assert.Equal([true, true, false, false, false],
            new (int, int[])[] { (5, [3, 0, 5]), (5, [5]), (5, [3, 4]), (5, []), (0, [0]) }.Select(ask => QuestDataHelper.IsRequiredZone(ask.Item1, ask.Item2)));
    }

    [Fact]
    public void A_missing_first_quest_and_invalid_quest_targets_are_reported()
    {
        // Has to be added before Connect, which calls InitLoaderInstance.
        Tables.AddLoader(new LoaderItem(), 0);
        // No quest has isDefault, which gives the error about the epic count. Quest 3 passes
        // because its removeId equals its completeId, while the 6 of quest 2 does not match.
        var quests = Connect(epic:
        [
            new() { questId = 1, failType = 1 },
            new() { questId = 2, questType = eQuestType.GetQuestItem, completeId = 5, dropId = 5, removeId = [6] },
            new() { questId = 3, questType = eQuestType.Collection, completeId = 5, dropId = 5, removeId = [5] },
            new() { questId = 4, questType = eQuestType.ZoneEnter, completeId = 5 },
        ]);
        quests.Check();
        // Each error is replaced by the expected fragment it contains, and First throws if there
        // is none, so the comparison covers the number and order of errors without fixing their
        // full wording.
        Assert.Equal(["Quest 1 : failType", "Quest 2 : removeId 6", "Quest 4: completeId 5", "epicQuest count is 0"],
            Errors.Select(line => new[] { "Quest 1 : failType", "Quest 2 : removeId 6", "Quest 4: completeId 5", "epicQuest count is 0" }.First(line.Contains)));
    }

    [Fact]
    public void Steps_of_achievements_are_numbered_even_in_cycles()
    {
        // Each tuple is id, isDefault and nextId. The chain from 1 ends at the missing id 9, 4 and
        // 5 point at each other, and 6 is neither a start nor anyone's successor, so it stays at
        // 0.0.
        var loader = new LoaderAchievement
        {
            _achievementDic = new[] { (1, 1, 2), (2, 0, 3), (3, 0, 9), (4, 1, 5), (5, 0, 4), (6, 0, 0) }
            .ToDictionary(row => row.Item1, row => new AchievementData { questId = row.Item1, isDefault = (byte)row.Item2, nextId = row.Item3 })
        };
        loader.ConnectCommon();
        Assert.Equal(["1.1", "1.2", "1.3", "4.1", "4.2", "0.0"], loader.GetAchievementDict().Values.Select(row => $"{row.defaultId}.{row.step}"));
        Assert.Null(loader.GetActivityRewardData(1));
    }

    [Fact]
    public void Collections_are_found_by_grade_area_and_target()
    {
        _sources["CollectionData.json"] = """
            { "CollectionData": [
                { "id": 1, "collectionType": "Item", "completeType": "GetItem", "collectionId": [11, 12] }, { "id": 2, "collectionType": "Item", "collectionId": [] }, { "id": 3 },
                { "id": 4, "collectionType": "Monster", "completeType": "KillMonster", "subType": 5, "collectionId": [12], "statusEffectId": 8 }, { "id": 5, "completeType": "KillMonster", "collectionId": [12], "statusEffectId": 9 } ],
              "locationInfo": [{ "locationID": 2, "sortingOrder": 7 }] }
            """;
        // Only item 11 exists, so the grade of collection 1 comes from its itemRank 3; item 12 is
        // missing and is not reported.
        Tables.AddLoader(new LoaderItem { _itemDataDict = new() { [11] = new ItemData { itemId = 11, itemRank = 3, itemType = eItemType.costume } } }, 0);
        Tables.AddLoader(new LoaderStatusEffect(), 0);
        Tables.InitLoaderInstance();
        var loader = new LoaderCollectionData();
        loader.Read("");
        loader.OnMultiMapSerialize();
        loader.OnMultiMapDeserialize();
        loader.ConnectCommon();
        // Connecting twice must not enter a collection twice, or the Single checks below would
        // fail.
        loader.ConnectCommon();
        // Collection 5 is found by its completeType and target although it has no collectionType.
        Assert.Equal([4, 5], loader.GetTargetCollectionIdList(eCollectionCompleteType.KillMonster, 12)!);
        Assert.Equal(1, Assert.Single(loader._itemCollectionByGradeDict[eItemGrade.Epic]).id);
        Assert.Equal(4, Assert.Single(loader._monsterCollectionByAreaDict[5]).id);
        Assert.Equal(7, Assert.Single(loader.GetCollectionLocateInfo(2)!).sortingOrder);
        Assert.Null(loader.GetCollectionLocateInfo(3));
        // Asked again because a failed lookup must not change the answer of the next one.
        Assert.Null(loader.GetCollectionLocateInfo(3));

        Assert.True(loader.GetCollectionData(1)!.GetQuestInfo(out var type, out var grade));
        Assert.Equal((eQuestType.CollectionItemCostumeGetComplete, 3), (type, grade));
        Assert.False(loader.GetCollectionData(3)!.GetQuestInfo(out _, out _));
        loader.Check();
        // The status effect loader is empty, so neither 8 nor 9 exists, yet only collection 4 is
        // reported; collection 5 has no collectionType.
        Assert.Contains("[4] ==>  Not Found statusEffect ,id = 8)", Assert.Single(Errors));
    }

    [Fact]
    public void NPC_talks_are_split_into_pages_and_cyclic_ones_end()
    {
        // Returns the key itself as the text, and null for "none" to stand for a missing
        // translation.
        Tables.Localazation = (key, _) => key == "none" ? null! : key;
        var loader = new LoaderEventTrigger();
        loader.AddEventTriggerData(
        [
            new AreaTriggerData { Id = 1, triggerName = "a" }, new NPCTalkTriggerData { Id = 1, triggerName = "b" },
            new NPCTalkTriggerData { Id = 5, addMessage = 6, messageKey = @"A\n[p]B[p]C", titleKey = "T[p]" }, new NPCTalkTriggerData { Id = 6, addMessage = 5, messageKey = "none" },
            new NPCTalkTriggerData { Id = 7, addMessage = 1 },
        ]);
        // Ids are unique across trigger kinds: the talk with Id 1 collides with the area trigger,
        // which was added first and stays.
        Assert.Contains("b중복키 입니다.1", Assert.Single(Errors));
        loader.ConnectCommon();
        loader.OnConnectComplete();
        var talk = loader.GetNPCTalkTriggerDatas(5);
        // Talks 5 and 6 refer to each other through addMessage; the walk stops when it would
        // return to 5. Talk 7 refers to 1, which is no NPC talk, so it stands alone.
        Assert.Equal([5, 6], talk.Select(speech => speech.Id));
        Assert.Single(loader.GetNPCTalkTriggerDatas(7));
        Assert.Null(loader.GetAreaTriggerData(5));
        // The backslash and n in the key become a real line break, and [p] splits the message into
        // the pages "A\n", "B" and "C". In the whole message each [p] is a line break too, but the
        // title keeps its [p].
        Assert.Equal(("A\n\nB\nC", "T[p]", "A\n"), (talk[0].message, talk[0].title, talk[0].GetPage()));
        Assert.True(talk[0].SetNextPage());
        Assert.True(talk[0].SetNextPage());
        // On the last page SetNextPage returns false and leaves the page where it is.
        Assert.False(talk[0].SetNextPage());
        Assert.Equal("C", talk[0].GetPage());
        // A null text still counts as one page, an empty one; a talk that was never connected has
        // no page and returns null.
        Assert.Equal((1, ""), (talk[1].GetTotalPageCount(), talk[1].GetPage()));
        Assert.Null(new NPCTalkTriggerData().GetPage());
        // Fetching the talk again starts at its first page, though it was last left at "C".
        Assert.Equal("A\n", loader.GetNPCTalkTriggerDatas(5)[0].GetPage());

        // NPC talk triggers and area triggers survive a round trip through a table file.
        var again = new BinaryDeserializer().BinaryReadFromAsset<LoaderEventTrigger>(BinarySerializer.ToBytes(loader))!;
        Assert.Equal(("A\n", true), (again.GetNPCTalkTriggerData(5)!.GetPage(), again.GetAreaTriggerData(1) != null));
    }

    [Fact]
    public void Area_triggers_have_the_boxes_of_their_area()
    {
        // Zone 2 has both a setting and areas, zone 3 only areas, so conversion fails for zone 3
        // even though its area 10 exists.
        Tables.AddLoader(new LoaderZoneSetting { _zoneSettingDataDict = new() { [2] = new ZoneSettingData() } }, 0);
        Tables.AddLoader(new LoaderArea
        {
            _areaDataDic = new() { [2] = [[new AreaData { areaId = 10, rightTop = new(1, 0, 1) }, new AreaData { areaId = 10, leftBottom = new(5, 0, 5), rightTop = new(6, 0, 6) }]], [3] = [[new AreaData { areaId = 10 }]] },
        }, 0);
        Tables.InitLoaderInstance();
        AreaTriggerData Convert(short zone, int area, params float[]? center)
        {
            var place = new AreaTriggerData { zoneId = zone, areaId = area, center = center };
            // Only zone 2 with area 10 can be converted, and the return value has to say so for
            // each call.
            Assert.Equal(zone == 2 && area == 10, place.EngineConvert(Tables));
            return place;
        }
        var place = Convert(2, 10, 1, 2, 3, 4);
        Assert.Equal(new Vector3(1, 2, 3), place.CenterPoint);
        // The point lies on the edge of the second box, x 5 and z 6, so edges count as inside, and
        // the height of 99 is ignored.
        Assert.Equal([false, true], place.Boxs!.Select(box => box.Contains(new Vector3(5, 99, 6))));
        // Two numbers are too few for a point, so the centre stays zero; of four, the first three
        // are used.
        Assert.Equal(Vector3.Zero, Convert(2, 11, 1, 2).CenterPoint);
        Assert.Null(Convert(3, 10, null).Boxs);
    }
}
