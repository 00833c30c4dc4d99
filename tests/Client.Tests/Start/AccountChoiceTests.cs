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
        QWAccountDesktop.AccountName = _before;
        base.Dispose();
    }

    [Theory]
    [InlineData(null, false, "alice")]
    [InlineData("other", false, "robert")]
    [InlineData(null, true, "robert")]
    public void The_default_account_is_stored_with_the_saves_unless_chosen_or_scripted(string? asked, bool isScripted, string found)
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
