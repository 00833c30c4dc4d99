/*
 * Keeps a character's achievements in step with the achievement table, advances them through quest
 * events and pays their rewards. When a character is selected, and again when its quest
 * subscriptions are set up, SyncWithTables repairs the saved list; Subscribe then attaches save
 * and notification handlers to the running steps. Claim pays for a finished step and puts the next
 * step of its chain in the same place in the list, while ClaimRank pays for activity ranks. The
 * handlers share the character's Achievements and Activity, and Titles reads the same list.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles achievements and their rewards, and the activity ranks that achievement points unlock.</summary>
static class Achievements
{
    static LoaderAchievement Table => ServerTables.All.loaderAchievement;

    public static void Register(GameServer server)
    {
        server.InZone<CS_AchievementInfo, SC_AchievementInfo>((player, _) => new()
        {
            achievementList = player.Character.Achievements, achievementActivity = player.Character.Activity,
        });
        server.InZone<CS_AchievementReward, SC_AchievementReward>(Claim);
        server.InZone<CS_AchievementActivityReward, SC_AchievementActivityReward>(ClaimRank);
        // Rejects the request, because the server counts all progress itself.
        server.InZone<CS_AchievementProgress, SC_AchievementProgress>((_, _) => new() { result = eCommonResult.NotClientProgressQuestType });
        // The reply gets the character's own list, not a copy, after it has been brought in line
        // with the table.
        server.Selecting += (player, reply) => reply.achievementList = SyncWithTables(player);
        server.Quests.Subscribing += player => SyncWithTables(player).ForEach(achievement => Subscribe(player, achievement));
        // Titles writes to the player's actor and puts the title's status effect on it, so this is
        // done at each spawn.
        server.World.Spawned += Titles.SetHighest;
        server.PlayerEvents.On(PlayerEventKind.Collected, playerEvent =>
        {
            // Turns a collected object into quest progress. A row without quest information
            // reports nothing.
            if (ServerTables.All.GetCollectionData(playerEvent.Id)!.GetQuestInfo(out var type, out var target))
                playerEvent.Player.QuestEvents.Report(type, target);
        });
    }

    /// <summary>Updates the character's achievements to match the achievement table, and returns them.</summary>
    static List<Achievement> SyncWithTables(Player player)
    {
        var held = player.Character.Achievements;
        // Bots have no achievements.
        if (player.BotPlayer is not null)
            return held;
        // Binds every held step to its current table row. The lookup can give null for an id that
        // the table no longer has, and the removal below depends on that.
        foreach (var achievement in held)
            achievement.questData = Table.GetAchievementData(achievement.achievementId)!;
        held.RemoveAll(static achievement => achievement.questData is null);
        foreach (var row in Table.GetAchievementDict().Values)
        {
            // Adds chains that the character lacks. A chain that starts at 100 and has reached
            // step 102 still has defaultAchiId 100, so it is not added again. This relies on a
            // default row naming itself in defaultId; otherwise each sync would add another copy.
            if (row.isDefault != 0 && !held.Exists(achievement => achievement.defaultAchiId == row.questId))
                held.Add(StepOf(row, count: 0));
        }
        return held;
    }

    /// <summary>
    /// Builds a fresh step from a table row. Copying defaultId is what lets later syncs recognise
    /// the chain, whichever step it has reached.
    /// </summary>
    static Achievement StepOf(AchievementData row, long count) =>
        new() { questId = row.questId, achievementId = row.questId, defaultAchiId = row.defaultId, questData = row, progressCount = count };

    static void Subscribe(Player player, Achievement achievement)
    {
        // Finished steps get no handlers, so they neither save nor notify again.
        if (!achievement.IsRunning())
            return;
        // Removes the handlers of an earlier subscription.
        achievement.ClearEvent();
        achievement.OnRefresh += _ => player.Save();
        achievement.OnCompleteQuest += _ => Quests.Send(player, new SC_QuestComplete { questId = achievement.achievementId });
        player.QuestEvents.SubcribeQuest(achievement);
    }

    static SC_AchievementReward Claim(Player player, CS_AchievementReward request)
    {
        var held = player.Character.Achievements;
        // The list holds the current step of a chain, so the id of a step that was already
        // replaced is answered as invalid. The last step of a chain stays in the list and gets the
        // next answer instead.
        if (held.Find(achievement => achievement.achievementId == request.achievementId) is not { } step)
            return new() { result = eCommonResult.InvalidAchievement };
        if (step.IsGetReward())
            return new() { result = eCommonResult.AlreadyGotReward };
        if (!step.IsCompleteCondition())
            return new() { result = eCommonResult.NotCompleted };
        // The reward comes before any change to the step, so a full backpack leaves it claimable.
        var isGiven = TryGiveReward(player, step.GetRewardGroupId(), SC_ItemObtain.eObtainType.Quest);
        if (!isGiven)
            return new() { result = eCommonResult.NotEnoughSpaceBackpack };

        player.QuestEvents.UnsubcribeQuest(step);
        step.NotifyGetReward();
        // Progress carries over to the next step. With a count of 25, a next step that needs 20
        // starts out complete, and one that needs 50 starts at 25. Without a row for nextId the
        // chain ends here.
        var next = Table.GetAchievementData(step.GetAchievementData()!.nextId) is { } row ? StepOf(row, step.progressCount) : null;
        if (next is not null)
        {
            // Replaces the step in place, so the chain keeps a single entry. Titles treats the
            // earlier steps as claimed because the entry is now at a later step.
            held[held.IndexOf(step)] = next;
            Subscribe(player, next);
            // If the next step is already complete, reports this after the reply, because clients must receive the step first.
            if (next.IsCompleteCondition())
                player.Server.AfterReply(next.SetCompleted);
        }
        // Must follow the replacement and NotifyGetReward, because the title is worked out from
        // the list. It saves only when the title changes, hence the save below.
        Titles.SetHighest(player);
        player.Save();
        return new() { achievementId = step.achievementId, nextAchievement = next, achievementActivity = player.Character.Activity };
    }

    static SC_AchievementActivityReward ClaimRank(Player player, CS_AchievementActivityReward request)
    {
        var activity = player.Character.Activity;
        if (Table.GetActivityRewardData(request.rank) is not { } row)
            return new() { result = eCommonResult.InvalidAchievement };
        if (activity.IsGetReward(row.rank))
            return new() { result = eCommonResult.AlreadyGotReward };
        if (!activity.CanGetReward(row.rank))
            return new() { result = eCommonResult.NotCompleted };
        var isGiven = TryGiveReward(player, row.rewardGroupId, SC_ItemObtain.eObtainType.AchievementActivity);
        if (!isGiven)
            return new() { result = eCommonResult.NotEnoughSpaceBackpack };
        // Stores only the rank claimed now, as a single value rather than a list of ranks.
        activity.getReward = row.rank;
        player.Save();
        return new() { rank = row.rank, achievementActivity = activity };
    }

    /// <summary>
    /// Gives the whole reward or nothing. The reward is built once, so what is checked for space is
    /// exactly what is handed over.
    /// </summary>
    static bool TryGiveReward(Player player, int rewardGroupId, SC_ItemObtain.eObtainType source)
    {
        var reward = Goods.Reward(player, rewardGroupId);
        if (!Goods.Fits(player, reward))
            return false;
        Goods.Give(player, source, reward);
        return true;
    }
}
