/*
 * Starts this assembly again as a child process, kills it at varying moments and checks what the
 * store still holds. An environment variable hands the child its folder, and the module
 * initializer then saves or rescues there instead of letting tests run. The child prints a line
 * once its first data is committed, and the test waits for that line before it kills. Each round
 * reuses the folder, so the next child goes on from what the last one left.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using LocalServer;

namespace ClientTests;

/// <summary>Kills a process that does nothing but save trades between two accounts, or rescue a damaged store.</summary>
public sealed class StoreKillTest
{
    const string VictimFolder = "STORE_KILL_TEST_FOLDER", IsRescuing = "STORE_KILL_TEST_RESCUES", Trades = "trades";

    [Fact]
    public void Both_accounts_have_a_change_or_neither()
    {
        var (folder, start) = Victim();
        var trades = 0;
        for (var round = 0; round < 20; round++)
        {
            using (var victim = Process.Start(start)!)
            {
                Assert.Equal("saving", victim.StandardOutput.ReadLine());
                // The delay grows from 0 to 19 ms over the rounds, so that the kills hit different
                // points of the saving.
                Thread.Sleep(round);
                victim.Kill();
                victim.WaitForExit();
            }
            using var store = new Store(folder, new ServerLog());
            var accounts = new AccountStore(store);
            var (given, taken) = (TradesOf(accounts.Find("giver")!), TradesOf(accounts.Find("taker")!));
            Assert.Equal(given, taken);
            // Each victim commits at least one trade before it prints its line, so the count must
            // grow in every round, from 0 to at least 1 in the first.
            Assert.True(given > trades, "What was committed is lost");
            trades = given;
        }
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_rescue_that_is_killed_loses_nobody()
    {
        var (folder, start) = Victim();
        start.Environment[IsRescuing] = "1";
        for (var round = 0; round < 20; round++)
        {
            using (var victim = Process.Start(start)!)
            {
                Assert.Equal("saving", victim.StandardOutput.ReadLine());
                Thread.Sleep(round * 3);
                victim.Kill();
                victim.WaitForExit();
            }
            // If the kill left a damaged file, opening the store here has to finish the rescue.
            // The store is disposed at the end of the round, before the next victim opens the
            // folder.
            using var store = new Store(folder, new ServerLog());
            Assert.Equal(1, TradesOf(new AccountStore(store).Find("giver")!));
        }
        Directory.Delete(folder, true);
    }

    static (string Folder, ProcessStartInfo Start) Victim()
    {
        var folder = Directory.CreateTempSubdirectory("store-kill-").FullName;
        return (folder, new("dotnet", [typeof(StoreKillTest).Assembly.Location]) { RedirectStandardOutput = true, Environment = { [VictimFolder] = folder } });
    }

    /// <summary>The victim is this same program, which then never gets to its tests.</summary>
    [ModuleInitializer]
    internal static void SaveUntilKilled()
    {
        // Without the variable this is the normal test run, which goes on to its tests.
        if (Environment.GetEnvironmentVariable(VictimFolder) is not { } folder)
            return;
        // Does not return, because it ends the process itself.
        if (Environment.GetEnvironmentVariable(IsRescuing) is not null)
            RescueUntilKilled(folder);
        var store = new Store(folder, new ServerLog());
        var accounts = new AccountStore(store);
        Account[] both = [accounts.Open("giver")!, accounts.Open("taker")!];
        // The time limit ends a victim that nobody kills.
        for (var (since, isFirst) = (Stopwatch.StartNew(), true); since.Elapsed < TimeSpan.FromMinutes(1); isFirst = false)
        {
            foreach (var account in both)
            {
                // Goes on from the stored count. The bulk text below uses the new count, so its
                // letter changes with each trade: trade 1 gives b, trade 26 gives a.
                account.Settings[Trades] = $"{TradesOf(account) + 1}";
                // Many pages, so that a kill finds it in the middle of them.
                account.Settings["bulk"] = new string((char)('a' + TradesOf(account) % 26), 100_000);
                accounts.Save(account);
            }
            // One commit covers both accounts. A commit after each save would let a kill fall
            // between them and leave the counts unequal.
            store.Commit();
            if (isFirst)
                Console.WriteLine("saving");
        }
        Environment.Exit(1);
    }

    static void RescueUntilKilled(string folder)
    {
        // The block closes the store before it is opened again below.
        using (var store = new Store(folder, new ServerLog()))
        {
            var accounts = new AccountStore(store);
            var giver = accounts.Open("giver")!;
            giver.Settings[Trades] = "1";
            accounts.Save(giver);
        }
        new Store(folder, new ServerLog()).Dispose(); // leaves the copy
        Console.WriteLine("saving");
        for (var since = Stopwatch.StartNew(); since.Elapsed < TimeSpan.FromMinutes(1);)
        {
            // Overwrites the database file with zeros, so that each opening of the store has to
            // rescue it anew.
            File.WriteAllBytes(Path.Combine(folder, Store.FileName), new byte[20_000]);
            new Store(folder, new ServerLog()).Dispose();
        }
        Environment.Exit(1);
    }

    /// <summary>
    /// An account that has not traded yet has no entry and counts as 0.
    /// </summary>
    static int TradesOf(Account account) => int.Parse(account.Settings.GetValueOrDefault(Trades, "0"));
}
