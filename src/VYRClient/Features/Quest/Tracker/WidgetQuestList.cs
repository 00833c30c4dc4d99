/*
 * Answers whether a monster counts for one of the player's unfinished hunting quests.
 * ReserveRefresh sets a flag, and the next EachFrame reads the subscribed quests and rebuilds two
 * sets from them, so several requests before that frame cost one rebuild. IsMissionMonster then
 * looks in these sets, where a match by monster id or by level is enough.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Finds out which monsters the subscribed quests need. Shows nothing itself.</summary>
public class WidgetQuestList : UIVYRWidget, IEachFrame
{
    readonly HashSet<int> missionMonIDList = [], missionMonLevelList = [];
    Quest[] missionList = [];
    bool reserveRefresh;

    [PublicAPI] public void ReserveRefresh() => reserveRefresh = true;
    [PublicAPI] public bool IsMissionMonster(int monsterId, int level) => missionMonIDList.Contains(monsterId) || missionMonLevelList.Contains(level);

    public void RefreshMissionMonsterList()
    {
        missionMonIDList.Clear();
        missionMonLevelList.Clear();
        foreach (var row in missionList.Where(quest => !quest.IsCompletedQuest() && quest.questData.completeId != 0).Select(quest => quest.questData))
        {
            if (row.questType == eQuestType.Hunt)
                missionMonIDList.Add(row.completeId);
            // For HuntCheckLevel quests, completeId is the level of the monsters.
            else if (row.questType == eQuestType.HuntCheckLevel)
                missionMonLevelList.Add(row.completeId);
        }
    }

    public override void Refresh()
    {
        // While the widget is hidden or the player has no character, the previous missionList
        // stays, and EachFrame rebuilds the sets from that.
        if (IsShow && ZonePlayer.OwnCharacter != null)
            missionList = QuestManager.Instance.GetSubcribeQuests() ?? [];
    }

    public void EachFrame()
    {
        if (!reserveRefresh)
            return;
        reserveRefresh = false;
        Refresh();
        RefreshMissionMonsterList();
    }
}
