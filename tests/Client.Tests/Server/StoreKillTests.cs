using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;
using LocalServer;

namespace ClientTests;

/// <summary>Kills a process while it saves trades, or while it replaces a damaged database file by its backup. Committed data must survive.</summary>
public sealed class StoreKillTests
{
    const string VictimFolder = "STORE_KILL_TEST_FOLDER", IsRescuing = "STORE_KILL_TEST_RESCUES";

    [Fact]
    public void A_trade_is_saved_for_both_players_or_neither_if_the_process_is_killed()
    {
        var (folder, start) = Victim();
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
            var traders = TradersOf(store);
            var given = traders.Find("giver")!.Trades;
            var taken = traders.Find("taker")!.Trades;
            Assert.Equal(given, taken);
            Assert.True(given > trades, "What was committed is lost");
            trades = given;
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Killing_the_process_during_a_rescue_of_the_store_loses_no_data()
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
            using var store = new Store(folder, new ServerLog());
            Assert.Equal(1, TradersOf(store).Find("giver")!.Trades);
        }
        Directory.Delete(folder, recursive: true);
    }

    static (string Folder, ProcessStartInfo Start) Victim()
    {
        var folder = Directory.CreateTempSubdirectory("store-kill-").FullName;
        return (folder, new("dotnet", [typeof(StoreKillTests).Assembly.Location]) { RedirectStandardOutput = true, Environment = { [VictimFolder] = folder } });
    }

    /// <summary>If a test has set <see cref="VictimFolder"/> for this process: saves or rescues a store until the test kills the process, and runs no tests.</summary>
    [ModuleInitializer]
    internal static void SaveUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(VictimFolder) is not { } folder)
            return;
        if (Environment.GetEnvironmentVariable(IsRescuing) is not null)
            RescueUntilKilled(folder);
        var store = new Store(folder, new ServerLog());
        var traders = TradersOf(store);
        Trader[] both = [traders.Find("giver") ?? new("giver"), traders.Find("taker") ?? new("taker")];
        var since = Stopwatch.StartNew();
        var isFirst = true;
        while (since.Elapsed < TimeSpan.FromMinutes(1))
        {
            foreach (var trader in both)
            {
                trader.Trades++;
                // Fills many database pages, so that the kill interrupts their writing.
                trader.Bulk = new string((char)('a' + trader.Trades % 26), 100_000);
                traders.Save(trader);
            }
            store.Commit();
            if (isFirst)
                Console.WriteLine("saving");
            isFirst = false;
        }
        Environment.Exit(1);
    }

    static void RescueUntilKilled(string folder)
    {
        using (var store = new Store(folder, new ServerLog())) TradersOf(store).Save(new("giver") { Trades = 1 });
        new Store(folder, new ServerLog()).Dispose(); // opening an existing store backs it up
        Console.WriteLine("saving");
        var since = Stopwatch.StartNew();
        while (since.Elapsed < TimeSpan.FromMinutes(1))
        {
            File.WriteAllBytes(Path.Combine(folder, Store.FileName), new byte[20_000]);
            new Store(folder, new ServerLog()).Dispose();
        }
        Environment.Exit(1);
    }

    static Documents<Trader> TradersOf(Store store) => store.Open("trader", TraderJson.Default.Trader, static trader => trader.Name);
}

/// <summary>Small document in place of an account: compiling the serializer of accounts would take most of the time of each killed process.</summary>
sealed record Trader(string Name)
{
    public int Trades { get; set; }
    public string Bulk { get; set; } = "";
}

[JsonSerializable(typeof(Trader))]
sealed partial class TraderJson : JsonSerializerContext;
