using VYRShareLib;

namespace LocalServer;

/// <summary>Takes a completed quest's items, gives its reward once, and adds the quests that follow.</summary>
static class QuestRewards
{
    public static void Register(GameServer server) => server.InZone<CS_QuestReward, SC_QuestReward>(Claim);

    static SC_QuestReward Claim(Player player, CS_QuestReward request)
    {
        var reply = new SC_QuestReward { questId = request.questId };
        if (player.FindQuest(request.questId) is not { } quest)
        {
            reply.result = eCommonResult.NotHaveQuest;
            return reply;
        }
        reply.result = Check(player, quest);
        if (reply.result != eCommonResult.Success)
            return reply;

        var row = quest.questData;
        // A rewarded quest needs no further events.
        player.QuestEvents.UnsubcribeQuest(quest);
        quest.NotifyGetReward();
        foreach (var stack in player.Character.Backpack.FindAll(stack => row.removeId?.Contains(stack.itemId) == true))
        {
            // _count is the number of items that are left in the stack.
            reply.usedItems.Add(new TargetItem(stack.mId, stack.itemId, _count: 0, eInventoryType.Backpack));
            Goods.TakeFrom(player, stack, stack.count, notify: false);
        }
        Pay(player, row);
        player.Save();
        player.Server.AfterReply(() =>
        {
            player.QuestEvents.OnQuestCompleted(row.questCategory);
            BeginNext(player, row);
        });
        return reply;
    }

    static eCommonResult Check(Player player, Quest quest)
    {
        if (quest.IsGetReward())
            return eCommonResult.AlreadyGotReward;
        if (!quest.IsCompletedQuest())
            return eCommonResult.NotCompleted;
        // Epic and event quests skip the space check, because clients request their reward only once per zone.
        var isStoryQuest = quest.questData is IGroupQuestData;
        return !isStoryQuest && !Goods.Fits(player, ItemsOf(player, quest.questData)) ? eCommonResult.NotEnoughSpaceBackpack : eCommonResult.Success;
    }

    public static void Pay(Player player, QuestData row)
    {
        if (!row.HasReward)
            return;
        var notice = new SC_ItemObtain { obtainType = SC_ItemObtain.eObtainType.Quest };
        if (ServerTables.All.GetRewardbyType(row.rewardGroupId, Goods.ClassOf(player), eRewardType.CharacterAwaken) is [var awakening, ..])
        {
            notice.characterId = awakening.rewardId;
            Awaken(player, awakening.rewardId);
        }
        Goods.Give(player, notice, ItemsOf(player, row));
        // Learns the skills of an awakened class immediately, not only at the next level.
        foreach (var skill in SkillBook.LearnByLevel(player, fillsSlots: player.BotPlayer is not null))
            player.SendInventoryUpdate(SkillBook.GainMessage(player, skill.skillId));
    }

    static List<ItemIdCountPair> ItemsOf(Player player, QuestData row)
    {
        var items = Goods.Reward(player, row.rewardGroupId);
        if (row.questCategory != eQuestCategory.Zone)
            return items;
        // Like the client, rounds the experience bonus down to a multiple of 100 percent.
        foreach (var exp in items.Where(item => item.itemId == ServerTables.Constants.expItemId))
            exp.count += exp.count * (ServerTables.Constants.zoneQuestExpIncreaseRate / 100);
        return items;
    }

    static void Awaken(Player player, int characterId)
    {
        player.Character.Info.characterId = characterId;
        player.Actor.Ai.CharacterAwaken(player.Actor.Ai.charId, characterId);
        player.Actor.MarkChanged(eDirtyFlag.CharacterAwaken);
        Appearance.Refresh(player);
    }

    static void BeginNext(Player player, QuestData row)
    {
        // Null if no quest follows. Ids after the first may be 0.
        var next = row.GetNextQuestIDs();
        switch (row.questCategory)
        {
            // Drops the completed quest, except a chain's last, from which the journal calculates the progress.
            case eQuestCategory.Epic or eQuestCategory.Event when next is not null:
                Quests.Drop(player, row.questId);
                Quests.Add(player, Array.FindAll(next, id => id != 0));
                break;
            case eQuestCategory.Zone:
                Quests.Drop(player, row.questId);
                // Adds the next wanted quest as NotRunning, until the player accepts it at the notice board.
                if (next is not null)
                    Quests.AddRecord(player, next[0], eQuestRunState.NotRunning);
                WantedQuests.RemoveGuideQuest(player, (ZoneQuestData)row);
                break;
            case eQuestCategory.ZoneGuide:
                Quests.Drop(player, row.questId);
                break;
        }
    }
}
