/*
 * Tests that the servers' SQLite store keeps its data through unreadable documents, failed writes,
 * damaged files, interrupted starts and files held by others. A typical test creates characters
 * through client connections, disposes or restarts the servers, alters the store file or its
 * neighbours in Folder, and starts again to compare what players get back. OpenFile and Execute
 * reach the database beside the servers, while Servers.Store.Rescue shows whether a start had to
 * replace a damaged file. Where raw bytes are written over the store, the servers are disposed
 * first. Further tests cover the persistence of account lists and the JSON keys that stored
 * documents use.
 */
using System.Collections;
using LocalServer;
using Microsoft.Data.Sqlite;
using VYRShareLib;

namespace ClientTests;

public sealed class StoreTests : ServerTest
{
    [Fact]
    public void An_unreadable_account_blocks_only_its_owner_and_stays_unchanged()
    {
        Create(EnterLobby("alice"), "Alice");
        var bob = Create(EnterLobby("bobby"), "Bob");
        using var database = OpenFile();
        // The JSON breaks off inside a string, so parsing must fail. The restart that follows
        // makes the servers load the account from the file again.
        Execute(database, "UPDATE documents SET json = '{ \"LoginId\": \"al' WHERE key = 'alice'");
        Restart();

        Assert.Equal(eCommonResult.FailLoadAccountInfo, Connect(Servers.Login.Port).Ask<SC_Login>(Login("alice")).result);
        EnterLobby("bobby", 1, out var welcome);
        Assert.Equal(bob.id, Assert.Single(welcome.userCharacters).id);
        // Alice's unreadable document must not disturb the numbering: Carol's new id has to lie
        // above Bob's, or two characters could share one.
        Assert.True(Create(EnterLobby("carol"), "Carol").id > bob.id);
        Assert.Equal("{ \"LoginId\": \"al", Execute(database, "SELECT json FROM documents WHERE key = 'alice'"));
    }

    [Fact]
    public void No_reply_is_sent_for_a_change_that_could_not_be_saved()
    {
        var client = EnterLobby("alice");
        using var database = OpenFile();
        // RAISE(FAIL) rejects updates of the documents table with this message, while reading
        // still works. The message must turn up in the server's error log below.
        Execute(database, "CREATE TRIGGER full BEFORE UPDATE ON documents BEGIN SELECT RAISE(FAIL, 'disk is full'); END");
        client.Received.Clear();
        var troubles = new List<StoreTrouble>();
        Servers.Store.Failed += trouble => troubles.Add(trouble.Trouble);
        client.Send(new CS_Characrer_Create { characterId = 1, name = "Alice" });
        Assert.Equal([StoreTrouble.NotWritable], troubles);
        // Silence and a closed connection belong together: a reply would confirm a character that
        // the store does not hold, and an open connection would let the client play on with it.
        Assert.Empty(client.Received);
        Assert.True(client.IsClosed);
        Assert.Contains("disk is full", Assert.Single(Errors));
        Errors.Clear();

        // Once updates work again Alice can sign in without a restart, so one failed write must
        // not leave the store unusable.
        Execute(database, "DROP TRIGGER full");
        EnterLobby("alice");
    }

    [Theory]
    [InlineData("noise")]
    [InlineData("cut")]
    [InlineData("empty")]
    public void A_damaged_store_is_kept_and_replaced_by_its_last_copy(string damage)
    {
        var alice = Create(EnterLobby("alice"), "Alice");
        Restart(); // opening an existing store backs it up
        Servers.Dispose();
        var file = Path.Combine(Folder, Store.FileName);
        // "noise" is filled with random bytes below, "cut" keeps the first 9,000 bytes of the real
        // file, and the remaining case is a file of one byte.
        var damaged = damage switch { "noise" => new byte[20_000], "cut" => File.ReadAllBytes(file)[..9_000], _ => [1] };
        // The fixed seed gives the same noise on each run, so a failure can be repeated.
        if (damage == "noise")
            new Random(1).NextBytes(damaged);
        File.WriteAllBytes(file, damaged);

        Restart();
        Assert.NotNull(Servers.Store.Rescue!.CopyFrom);
        Assert.Equal(damaged, File.ReadAllBytes(Servers.Store.Rescue.KeptAs));
        EnterLobby("alice", 1, out var welcome);
        Assert.Equal(alice.id, Assert.Single(welcome.userCharacters).id);

        // The rescued file is now the regular store, so a further start must find nothing to
        // rescue.
        Restart();
        Assert.Null(Servers.Store.Rescue);
        Servers.Dispose();
        // This spoils the copy too. With no source left, Rescue reports a null CopyFrom, and the
        // servers must still start and let Alice sign in.
        foreach (var part in Directory.GetFiles(Folder))
            File.WriteAllBytes(part, damaged);
        Restart();
        Assert.Null(Servers.Store.Rescue!.CopyFrom);
        EnterLobby("alice");
    }

    /// <summary>
    /// Each case builds the files that a start killed at the named moment would leave behind.
    /// isRescue says whether the store file itself is then damaged or missing, so that the next
    /// start has to fall back on the copy or on a prepared file.
    /// </summary>
    [Theory]
    [InlineData("copying", false)]
    [InlineData("before the copy", false)]
    [InlineData("preparing the rescue", true)]
    [InlineData("before the damaged file is put aside", true)]
    [InlineData("with half of the damaged file put aside", true)]
    [InlineData("before the rescued file is in its place", true)]
    [InlineData("as an older game left it", true)]
    public void All_characters_are_loaded_even_if_the_previous_start_was_killed(string moment, bool isRescue)
    {
        var alice = Create(EnterLobby("alice"), "Alice");
        Restart();
        Servers.Dispose();
        var file = Path.Combine(Folder, Store.FileName);
        var copy = Path.Combine(Folder, "store.copy.db");
        var noise = new byte[20_000];
        new Random(1).NextBytes(noise);
        // A half-written new copy lies beside the good one and must not be taken for it.
        if (moment == "copying")
            File.WriteAllBytes(copy + ".new", noise);
        if (moment == "before the copy")
            File.Delete(copy);
        if (isRescue)
            File.WriteAllBytes(file, noise);
        if (moment == "preparing the rescue")
            Array.ForEach(["", "-wal"], part => File.WriteAllBytes($"{file}.new{part}", noise));
        if (moment.StartsWith("before the damaged", StringComparison.Ordinal))
            File.Move(PrepareRescue(), file + ".new");
        if (moment is "with half of the damaged file put aside" or "before the rescued file is in its place")
        {
            // PrepareRescue runs before the move and writes noise over the store file again, so
            // the deletion has to come after it.
            File.Move(PrepareRescue(), file + ".new", overwrite: true);
            File.Delete(file);
        }
        if (moment == "with half of the damaged file put aside")
            File.Copy(Path.Combine(Folder, "log of the damaged file"), file + "-wal");
        if (moment == "as an older game left it")
            File.Move(file, file + ".damaged");

        Restart();
        // The first pass checks the start after the kill, the second the one after that. With
        // isRescue true, a rescue is expected for start 0 and none for start 1; the characters
        // must be there both times.
        for (var start = 0; start < 2; start++)
        {
            Assert.Equal(isRescue && start == 0, Servers.Store.Rescue is { CopyFrom: not null });
            EnterLobby("alice", 1, out var welcome);
            Assert.Equal(alice.id, Assert.Single(welcome.userCharacters).id);
            Restart();
        }

        // Lets Store replace the damaged file, returns the path of a copy of the new file, and damages the file again.
        // Also saves a write-ahead log that would delete all characters.
        string PrepareRescue()
        {
            var kept = Path.Combine(Folder, "rescued");
            var log = Path.Combine(Folder, "log of the damaged file");
            using (var rescued = new Store(Folder, new ServerLog()))
            {
                // The rescued file is copied before the characters are cleared, so this copy still
                // holds Alice's character.
                File.Copy(file, kept);
                var accounts = new AccountStore(rescued);
                accounts.Find("alice")!.Characters.Clear();
                accounts.Save(accounts.Find("alice")!);
                rescued.Commit();
                // The log is copied while the store is open, because SQLite normally merges it
                // into the database and deletes it when the last connection closes.
                File.Copy(file + "-wal", log);
            }
            File.WriteAllBytes(file, noise);
            return kept;
        }
    }

    [Fact]
    public void An_unusable_store_reports_the_reason_and_stays_unchanged()
    {
        using (var database = OpenFile()) Execute(database, "PRAGMA user_version = 99");
        Assert.Equal(StoreTrouble.TooNew, Assert.Throws<StoreException>(Start).Trouble);
        // The refused start must leave the version number alone, so that the program that wrote
        // the file can still open it.
        using (var database = OpenFile()) Assert.Equal(99L, Execute(database, "PRAGMA user_version"));

        using (var database = OpenFile()) Execute(database, "PRAGMA user_version = 1");
        var noFolder = Path.Combine(Folder, "file");
        // A file stands where the store expects its folder, so nothing can be created inside.
        File.WriteAllText(noFolder, "");
        Assert.Equal(StoreTrouble.NotWritable, Assert.Throws<StoreException>(() => new Store(noFolder, new ServerLog())).Trouble);
    }

    /// <summary>
    /// Each case blocks a start by different means, checks that it fails without changing the store
    /// or its copy, then removes the obstacle and expects a complete load.
    /// </summary>
    [Theory]
    [InlineData("a sound store is held by another program")]
    [InlineData("the copy of a damaged store is held by another program")]
    [InlineData("a damaged store has no place for the rescued file")]
    public void A_blocked_store_is_reported_and_loads_completely_once_it_is_free(string trouble)
    {
        var alice = Create(EnterLobby("alice"), "Alice");
        Restart();
        Servers.Dispose();
        var file = Path.Combine(Folder, Store.FileName);
        var copy = Path.Combine(Folder, "store.copy.db");
        // The case text decides: "a sound store is held by another program" lacks the word and
        // gives false, while the other two contain "damaged" and give true.
        var isDamaged = trouble.Contains("damaged", StringComparison.Ordinal);
        if (isDamaged)
            File.WriteAllBytes(file, new byte[20_000]);
        // Both files are read before the refused start and compared after it, because a start that
        // gives up halfway must not have altered either.
        var before = Array.ConvertAll([file, copy], File.ReadAllBytes);

        if (trouble.StartsWith("a sound", StringComparison.Ordinal))
        {
            using var database = OpenFile();
            // BEGIN IMMEDIATE takes SQLite's write lock at once, without a change to the data, and
            // holds it until the rollback.
            Execute(database, "BEGIN IMMEDIATE");
            AssertRefused();
            Execute(database, "ROLLBACK");
        }
        else if (trouble.StartsWith("the copy", StringComparison.Ordinal))
        {
            // FileShare.None keeps others from opening the copy, which is the source a rescue
            // needs.
            using var held = new FileStream(copy, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            AssertRefused();
        }
        else
        {
            // A directory occupies the name under which the rescued file would be written.
            var inTheWay = Directory.CreateDirectory(file + ".new");
            AssertRefused();
            inTheWay.Delete();
        }
        Assert.Equal(before, Array.ConvertAll([file, copy], File.ReadAllBytes));

        Restart();
        // The sound store was merely locked, so it opens without a rescue; the damaged ones are
        // rescued now that the way is free.
        Assert.Equal(isDamaged, Servers.Store.Rescue is not null);
        EnterLobby("alice", 1, out var welcome);
        Assert.Equal(alice.id, Assert.Single(welcome.userCharacters).id);

        void AssertRefused() => Assert.Equal(StoreTrouble.NotWritable, Assert.Throws<StoreException>(Start).Trouble);
    }

    [Fact]
    public void The_servers_start_and_keep_the_old_copy_if_no_new_one_can_be_written()
    {
        Create(EnterLobby("alice"), "Alice");
        Restart();
        var copy = Path.Combine(Folder, "store.copy.db");
        // This copy dates from the restart before Bob was created. If it were replaced later, its
        // bytes would differ.
        var before = File.ReadAllBytes(copy);
        Create(EnterLobby("bobby"), "Bob");
        // A directory under the name of the unfinished copy makes writing a new one fail, which
        // must cost a log line and not the start.
        Directory.CreateDirectory(copy + ".new");
        Restart();
        EnterLobby("bobby", 1, out var welcome);
        Assert.Single(welcome.userCharacters);
        Assert.Equal(before, File.ReadAllBytes(copy));
        Assert.Contains(Lines, line => line.StartsWith(copy, StringComparison.Ordinal));
    }

    /// <summary>
    /// Finds the lists by reflection, so a list added to the account or character class later is
    /// tested without a change here. Each gets one value, and those that are empty after the
    /// restart are reported by name.
    /// </summary>
    [Fact]
    public void Every_list_of_an_account_and_its_characters_outlasts_a_restart()
    {
        Create(EnterLobby("alice"), "Alice");
        foreach (var (_, list) in Lists())
        {
            var types = list.GetType().GenericTypeArguments;
            // The type arguments match the parameters of Add: a list has one and a dictionary has
            // two, its key and value.
            list.GetType().GetMethod("Add", types)!.Invoke(list, Array.ConvertAll(types, NewValue));
        }
        Servers.Accounts.Save(Servers.Accounts.Find("alice")!);
        Restart();
        Assert.Empty(Lists().Where(list => !list.Values.Cast<object>().Any()).Select(list => list.Name));

        // Looks the account up anew on each call, so the same query reads the objects of the
        // servers running before and after the restart. It takes the properties of generic type,
        // which must hold a collection that is not null.
        IEnumerable<(string Name, IEnumerable Values)> Lists()
        {
            var account = Servers.Accounts.Find("alice")!;
            return from owner in (object[])[account, account.Characters[0]]
                   from property in owner.GetType().GetProperties()
                   where property.PropertyType.IsGenericType
                   select (property.Name, (IEnumerable)property.GetValue(owner)!);
        }

        // Returns null for a value type: MethodInfo.Invoke turns it into the type's default value.
        static object? NewValue(Type type) => type == typeof(string) ? "" : type.GetConstructor([])?.Invoke([]);
    }

    /// <summary>
    /// Writes documents with the stored JSON keys by hand and reads them through today's
    /// properties. A key that no longer matches its property would silently drop data from existing
    /// stores.
    /// </summary>
    [Fact]
    public void Documents_with_the_JSON_keys_of_existing_stores_can_be_read()
    {
        Create(EnterLobby("alice"), "Alice");
        var item = Saved(new Item { itemId = 1001, count = 3 });
        var guild = Saved(new Guild { id = 1, name = "Oaks" });
        var member = Saved(new GuildMember { charName = "Alice" });
        var castle = Saved(new Castle { Id = 1 });
        using (var database = OpenFile())
        {
            // With two dollar signs, double braces insert a value and single braces stay JSON.
            // json_set changes two keys and leaves the rest of Alice's document as the servers
            // wrote it.
            Execute(database, $$"""
                UPDATE documents SET json = json_set(json,
                    '$.Characters[0].Points', json('{ "1205": 50 }'),
                    '$.Characters[0].Letters', json('[{ "Id": 1, "Pieces": ["{{item}}"] }]')) WHERE key = 'alice';
                INSERT OR REPLACE INTO documents (kind, key, json) VALUES
                    ('castle', '1/1', '{ "ServerGroupId": 1, "Record": "{{castle}}", "Undecided": { "DoorDamage": 7 } }'),
                    ('manor', '1/1', '{ "ServerGroupId": 1, "Id": 1, "Undecided": { "GuardianDamage": 8 } }'),
                    ('listing', '1', '{ "Id": 1, "Piece": "{{item}}" }'),
                    ('guild', '1', '{ "Record": "{{guild}}", "Roll": ["{{member}}"] }');
                """);
        }
        Restart();

        // The stored keys differ from the property names: Points is read as OtherCurrencies,
        // Pieces as Attachments, Piece as ItemForSale, Roll as Roster and Undecided as
        // UndecidedBattle.
        var alice = Servers.Accounts.Find("alice")!.Characters[0];
        Assert.Equal(50, alice.OtherCurrencies[1205]);
        Assert.Equal(3, Assert.Single(alice.Letters[0].Attachments).count);
        Assert.Equal(3, Servers.Game.Market.Find(1)!.ItemForSale.count);
        Assert.Equal("Alice", Assert.Single(Servers.Game.Guilds.Find(1)!.Roster).charName);
        Assert.Equal(7, Servers.Game.Castles.Find(1, 1)!.UndecidedBattle!.DoorDamage);
        Assert.Equal(8, Servers.Game.Manors.Find(1, 1)!.UndecidedBattle!.GuardianDamage);

        // Gives a record the form it has inside the documents: serialized to bytes, then written
        // as Base64 text.
        static string Saved(object record)
        {
            var bytes = new ByteStream(256);
            new VYRShareLibSerializer().Serialize(bytes, record);
            return Convert.ToBase64String(bytes.Written);
        }
    }

    [Fact]
    public void A_fountain_and_a_limited_recipe_work_while_their_saved_records_are_unreadable()
    {
        const int Fountain = 3014, Recipe = 91, Material = 1310;
        // The first round makes the servers save a fountain and a craft record, which are then
        // spoiled.
        ThrowCoinAndCraft(EnterZone("Alice", prepare: static saved => saved.Info.gold = 10_000));
        using var database = OpenFile();
        Execute(database, "UPDATE documents SET json = '{' WHERE kind IN ('fountain', 'craft')");
        Restart();

        ThrowCoinAndCraft(EnterZone("Alice"));
        Restart();
        // One spoiled record of each kind must still be there after another restart, so using the
        // fountain and recipe did not overwrite them.
        Assert.Equal(2L, Execute(database, "SELECT count(*) FROM documents WHERE json = '{'"));

        void ThrowCoinAndCraft(ScriptedClient alice)
        {
            Servers.Run(() =>
            {
                // The fountain is spawned at Alice's own position, so distance cannot be the
                // reason for a refusal.
                alice.Player.Zone.Spawn(Fountain, alice.Actor.Position);
                Goods.Give(alice.Player, SC_ItemObtain.eObtainType.Cheat, Material, 2);
            });
            var coin = new CS_FountainGetReward { fountainType = eFountainType.Gold, requestType = eFountainRequestType.CoinThrow };
            Assert.Equal(eCommonResult.Success, alice.Ask<SC_FountainGetReward>(coin).result);
            Assert.Equal(eCommonResult.Success, alice.Ask<SC_ItemCraft>(new CS_ItemCraft { craftId = Recipe, craftCount = 1 }).result);
        }
    }

    [Fact]
    public void Nobody_signs_in_as_a_bot() =>
        Assert.Equal(eCommonResult.InvalidLoginId, Connect(Servers.Login.Port).Ask<SC_Login>(Login("Resident:1:Aldric")).result);

    SqliteConnection OpenFile()
    {
        // Pooling would keep the file open after Dispose and could block the tests that overwrite,
        // move or lock it.
        var database = new SqliteConnection($"Data Source={Path.Combine(Folder, Store.FileName)};Pooling=False");
        database.Open();
        return database;
    }

    /// <summary>
    /// Returns the first column of the first row, or null if the statement yields no rows. SQLite
    /// integers arrive as long, hence the 99L and 2L in the assertions.
    /// </summary>
    static object? Execute(SqliteConnection database, string sql)
    {
        using var command = database.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }
}
