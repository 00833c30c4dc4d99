using System.Diagnostics;
using System.Runtime.CompilerServices;
using LocalServer;

namespace ClientTests;

/// <summary>Kills a process that does nothing but save trades between two accounts.</summary>
public sealed class StoreKillTest
{
    const string VictimFolder = "STORE_KILL_TEST_FOLDER", Trades = "trades";

    [Fact]
    public void Both_accounts_have_a_change_or_neither()
    {
        var folder = Directory.CreateTempSubdirectory("store-kill-").FullName;
        var start = new ProcessStartInfo("dotnet", [typeof(StoreKillTest).Assembly.Location]) { RedirectStandardOutput = true, Environment = { [VictimFolder] = folder } };
        var trades = 0;
        for (var round = 0; round < 20; round++)
        {
            using (var victim = Process.Start(start)!)
            {
                Assert.Equal("saving", victim.StandardOutput.ReadLine());
                Thread.Sleep(round);
                victim.Kill();
                victim.WaitForExit();
            }
            using var store = new Store(folder, new ServerLog());
            var accounts = new AccountStore(store);
            var (given, taken) = (TradesOf(accounts.Find("giver")!), TradesOf(accounts.Find("taker")!));
            Assert.Equal(given, taken);
            Assert.True(given > trades, "What was committed is lost");
            trades = given;
        }
        Directory.Delete(folder, true);
    }

    /// <summary>The victim is this same program, which then never gets to its tests.</summary>
    [ModuleInitializer]
    internal static void SaveUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(VictimFolder) is not { } folder) return;
        var store = new Store(folder, new ServerLog());
        var accounts = new AccountStore(store);
        Account[] both = [accounts.Open("giver")!, accounts.Open("taker")!];
        for (var (since, isFirst) = (Stopwatch.StartNew(), true); since.Elapsed < TimeSpan.FromMinutes(1); isFirst = false)
        {
            foreach (var account in both)
            {
                account.Settings[Trades] = $"{TradesOf(account) + 1}";
                // Many pages, so that a kill finds it in the middle of them.
                account.Settings["bulk"] = new string((char)('a' + TradesOf(account) % 26), 100_000);
                accounts.Save(account);
            }
            store.Commit();
            if (isFirst) Console.WriteLine("saving");
        }
        Environment.Exit(1);
    }

    static int TradesOf(Account account) => int.Parse(account.Settings.GetValueOrDefault(Trades, "0"));
}
