/*
 * Merges the rows of the separate quest tables into one dictionary by id, then links them to their
 * next quests, areas, chains and guides. ConnectCommon has to run before Check, which walks the
 * dictionary it fills and reports bad rows without changing them. The links are written into the
 * row objects themselves, so the loaders that hold the arrays see them too. Bad data does not stop
 * the work: it is reported, and the row or link is left out.
 */
namespace VYRShareLib;

public partial class LoaderQuest
{
    const string FileName = "Quest.json";

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        // Without clearing, a second run would keep the old objects, because TryAdd does not
        // replace an entry, and would report their ids as duplicates.
        _questDataDict.Clear();
        _zoneGuideQuestDict.Clear();
        var tables = DataManager.Instance;
        // The order of these calls decides which quest keeps a duplicate id: the one from the
        // earlier table.
        AddRows(tables.loaderQuestEpic?.dataObject, "Quest_Epic");
        AddRows(tables.loaderQuestDaily?.dailyDataObject, "Quest_Daily");
        AddRows(tables.loaderQuestDaily?.weeklyDataObject, "Quest_Daily");
        AddRows(tables.loaderQuestEvent?.eventDataObject, "Quest_Event");
        AddRows(tables.loaderQuestZone?.zoneDataObject, "Quest_Zone");
        AddRows(tables.loaderQuestInstance?.dataObject, "Quest_Instance");

        // Runs only once all tables are in, because a next quest can stand in a later row or
        // table. The loop changes the quests but adds no entries to the dictionary that it walks.
        foreach (var quest in _questDataDict.Values)
        {
            ConnectNextQuests(quest);
            ConnectArea(quest);
            if (quest.GetZoneQuestData() is { IsDefault: true } zoneHead)
                ConnectZoneChain(zoneHead);
            if (quest.GetEventQuestData() is { IsDefault: true } eventHead)
                ConnectEventChain(eventHead);
            if (quest.GetZoneGuideQuestData() is { } guide)
                AddGuide(guide);
        }
    }

    /// <summary>
    /// A missing table is logged and then treated as empty, so the other tables are still linked.
    /// </summary>
    void AddRows(QuestData[]? rows, string table)
    {
        if (rows == null)
            VYRLog.Error($"There are no rows of {table}.");
        foreach (var quest in rows ?? [])
        {
            if (!_questDataDict.TryAdd(quest.questId, quest))
                AddErrorMessage(FileName, $"Duplicate QuestData ID : ID[{quest.questId}] - name[{quest.questName}]");
        }
    }

    /// <summary>
    /// Guides are looked up by the NPC that completes them, so each NPC can have one. The first
    /// stays, and the message names both quests.
    /// </summary>
    void AddGuide(ZoneQuestData guide)
    {
        if (!_zoneGuideQuestDict.TryAdd(guide.completeNpc, guide))
            AddErrorMessage("Quest_Zone.json", $"zoneQuestCategory.Guide type duplicate completeNpc : Quest ID[{guide.questId}, {_zoneGuideQuestDict[guide.completeNpc].questId}]");
    }

    void ConnectNextQuests(QuestData quest)
    {
        foreach (var id in quest.GetNextQuestIDs() ?? [])
        {
            // A repeatable quest has its own id as next quest, but must not become its own previous quest.
            if (id == 0 || id == quest.questId)
                continue;
            // A quest holds a single previous id. If quests 5 and 8 both lead to 9, the one walked
            // last sets it.
            if (GetQuestData(id) is { } next)
                next.SetPrevQuestId(quest.questId);
            else
                AddErrorMessage(FileName, $"nextQuestId is invalid. : Quest ID[{quest.questId}]");
        }
    }

    void ConnectArea(QuestData quest)
    {
        // Area id 0 means no area and is no error. Null is also written, which removes a link from
        // an earlier run.
        quest.SetAreaData(quest.questAreaId == 0 ? null : DataManager.Instance.loaderEventTrigger?.GetAreaTriggerData(quest.questAreaId));
        if (quest.questAreaId != 0 && quest.areaData == null)
            AddErrorMessage(FileName, $"Quest ID[{quest.questId}] : questAreaId : [{quest.questAreaId}] not exist in AreaTriggerData");
    }

    /// <summary>
    /// Numbers the chain from 1 and copies the head's display values to its members. With quests
    /// 10, 11 and 12 in a row, 12 gets step 3 and defaultId 10.
    /// </summary>
    void ConnectZoneChain(ZoneQuestData head)
    {
        var step = 0;
        foreach (var quest in Chain(head))
        {
            step++;
            quest.defaultId = head.questId;
            quest.step = step;
            quest.isHide = head.isHide;
            quest.categoryZoneID = head.categoryZoneID;
            quest.categoryAreaID = head.categoryAreaID;
            quest.categoryRecommendLv = head.categoryRecommendLv;
        }
    }

    void ConnectEventChain(EventQuestData head)
    {
        var step = 0;
        foreach (var quest in Chain(head))
        {
            step++;
            quest.defaultId = head.questId;
            quest.step = step;
        }
    }

    /// <summary>Returns a quest and those that follow it, always by the first next quest. Stops at a quest of another class, and where the chain returns to an earlier quest.</summary>
    List<T> Chain<T>(T head) where T : QuestData
    {
        List<T> chain = [head];
        // The Contains test keeps a loop from running forever: if 5 leads to 6 and 6 back to 5,
        // the chain is 5, 6. A repeatable quest that names itself first gives a chain of one.
        while (chain[^1].GetNextQuestIDs() is [var next, ..] && GetQuestData(next) is T quest && !chain.Contains(quest))
            chain.Add(quest);
        return chain;
    }

    public override void Check()
    {
        base.Check();
        var beginnings = 0;
        foreach (var quest in _questDataDict.Values)
        {
            if (quest.failType != 0 && quest.failQuestId == 0)
                AddErrorMessage(FileName, $"Quest {quest.questId} : failType {quest.failType} failQuestId == 0");
            CheckTarget(quest);
            if (quest is EpicQuestData { IsDefault: true })
                beginnings++;
        }
        // The main story must have exactly one beginning, so both 0 and 2 are reported.
        if (beginnings != 1)
            AddErrorMessage(FileName, "error!!!!!!   default epicQuest count is " + beginnings);
    }

    void CheckTarget(QuestData quest)
    {
        switch (quest.questType)
        {
            case eQuestType.GetItemId when GetItemData_inner(quest.completeId) == null:
                AddErrorMessage(FileName, $"Quest {quest.questId} : completeId {quest.completeId} is not exist in ItemData");
                break;
            case eQuestType.ZoneEnter when GetZoneSettingData_inner((short)quest.completeId) == null:
                AddErrorMessage(FileName, $"Quest {quest.questId}: completeId {quest.completeId} is not exist in ZoneSettingData");
                break;
            case eQuestType.GetQuestItem or eQuestType.Collection:
                var removed = quest.removeId is [var first, ..] ? first : 0;
                // The completed item must always be the dropped one, but the removed item is
                // compared only from 1 up. With dropId and completeId 700, an empty removeId
                // passes and a first id of 701 is reported.
                if ((removed >= 1 && removed != quest.dropId) || quest.completeId != quest.dropId)
                    AddErrorMessage(FileName, $"Quest {quest.questId} : removeId {removed} != dropId {quest.dropId} != completeId {quest.completeId} is not same ");
                break;
        }
    }
}
