/*
 * Checks when RunningGame.ChooseAccount remembers the account name in the stored settings. A first
 * start may store the name, and a second start under another system user's name shows whether it
 * did.
 */
using Engine;
using Game;
using TestSupport;
using VYRClient;

namespace ClientTests;

public sealed class AccountChoiceTests : HeadlessGame
{
    readonly string _before = QWAccountDesktop.AccountName;

    public override void Dispose()
    {
        // The account name is static, so it is put back for the tests that follow.
        QWAccountDesktop.AccountName = _before;
        base.Dispose();
    }

    /// <summary>
    /// Only the plain first start stores "alice", which the second start then finds. With an
    /// account option or in a scripted run nothing is stored, and "robert" keeps his own name.
    /// </summary>
    [Theory]
    [InlineData(null, false, "alice")]
    [InlineData("other", false, "robert")]
    [InlineData(null, true, "robert")]
    public void The_account_name_is_stored_except_in_scripted_runs_or_with_an_account_option(string? asked, bool isScripted, string found)
    {
        QWAccountDesktop.AccountName = "alice";
        RunningGame.ChooseAccount(new Options { Account = asked, IsScripted = isScripted });
        Assert.Equal(asked ?? "alice", QWAccountDesktop.AccountName);
        // Another user of the system starts the game with the same folder.
        StoredSettings.Reload();
        QWAccountDesktop.AccountName = "robert";
        RunningGame.ChooseAccount(new Options());
        Assert.Equal(found, QWAccountDesktop.AccountName);
    }
}
