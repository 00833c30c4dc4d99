/*
 * Checks how AccountInfo keeps the characters of an account and adds stat growth to a Stat. Both
 * tests work on the one shared AccountInfo.Instance, reached through Account. xUnit creates the
 * class anew for each test, so the constructor provides a fresh scene before each of them.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class AccountInfoTests : HeadlessGame
{
    public AccountInfoTests() => Scenes.Create("start");

    static AccountInfo Account => AccountInfo.Instance;

    [Fact]
    public void Account_characters_are_sorted_by_id_and_keep_their_deletion_time()
    {
        // The ids are added out of order, so a list that only kept the order of adding would fail.
        foreach (var id in new[] { 5, 2, 9 })
            Account.AddMyCharacter(new UserCharacter { id = id });
        Assert.Equal([2, 5, 9], Account.GetMyCharacterList().Select(character => character.id));

        var end = new DateTime(2030, 1, 2);
        Assert.True(Account.StateChangeCharacter(5, eCharState.DeleteWait, end));
        Assert.Equal(end, Account.GetMyCharacter(5)!.deleteTime);
        // Returning to ALive clears the deletion time, even though a time is passed along.
        Assert.True(Account.StateChangeCharacter(5, eCharState.ALive, end));
        Assert.Equal(default, Account.GetMyCharacter(5)!.deleteTime);
        // No character has the id 7: the calls report this with false instead of throwing.
        Assert.False(Account.StateChangeCharacter(7, eCharState.ALive, end));
        Assert.False(Account.RemoveCharacter(7));
        Assert.False(Account.RenameCharacter(7, "x"));
    }

    [Fact]
    public void Stat_growth_raises_only_stats_with_a_table_row()
    {
        DataManager.Instance.AddLoader(new LoaderStatGrow { _statGrowDataDict = new() { [500] = new StatGrowData { statId = 500, pointValue = 30 } } }, 0);
        DataManager.Instance.InitLoaderInstance();
        Account.SetStatGrowList([new StatGrow(500, 4), new StatGrow(501, 4)]);
        var stat = new Stat();
        stat.SetStat(eStat.HpMax, 1000);
        Account.GetAddedStatbyStatGrow(ref stat);
        // Four points at 30 each raise 1000 by 120. Stat 501 has no row in the table, so its four
        // points add nothing.
        Assert.Equal((1120, 0), (stat.GetStat(eStat.HpMax), stat.GetStat(eStat.HPMaxPer)));
        DataManager.Reinstall();
    }
}
