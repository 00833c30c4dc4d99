/*
 * Compares goals in the game's tables with what the bots can provide, and checks that a
 * character's free dungeon tickets can be spent without a remainder.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Goals that need other players can be reached with bots alone.</summary>
public sealed class SinglePlayerGoalTests : ServerTest
{
    [Fact]
    public void Bots_alone_suffice_for_the_friend_achievements_and_the_guild_attendance_quest()
    {
        var friends = BotRoster.Profiles.Count(card => card is { IsPlaying: true, Attitude: BotAttitude.Willing });
        // A goal above the number of playing, willing bots could not be reached alone.
        Assert.All(ServerTables.All.loaderAchievement.GetAchievementDict().Values.Where(goal => goal.questType == eQuestType.FriendCount),
            goal => Assert.InRange(goal.completeValue, 1, friends));
        Assert.All(ServerTables.All.loaderGuild.GetGuildQuestDataList().Where(goal => goal.questType == (int)eQuestType.GuildAttendance),
            goal => Assert.InRange(goal.questCompleteValue, 1, GuildBots.SmallGuild));
    }

    [Fact]
    public void The_daily_free_dungeon_tickets_can_all_be_used()
    {
        var left = (int)EnterZone("Alice").Player.Character.Tickets.dungeonFreeTicket;
        var entries = 0;
        while (left > 0)
        {
            entries++;
            // The price depends on the number of the entry. With 3 tickets, prices of 1 and 2 end
            // at 0 and pass, while 2 and 2 end at -1 and fail.
            left -= ServerTables.All.loaderZoneSetting.GetTicketConsumeCount((short)entries);
        }
        Assert.Equal(0, left);
    }
}
