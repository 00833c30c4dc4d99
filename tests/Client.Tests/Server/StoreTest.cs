/*
 * Checks what players experience when the SQLite file behind the servers' store is spoiled,
 * unwritable, damaged or too new. The tests create characters through client connections, then
 * change the database through a second connection from OpenFile and Execute, or overwrite the
 * file's bytes after disposing the servers. A restart or a new sign-in then shows what was kept,
 * and Servers.Store.Rescue tells whether a damaged file was replaced.
 */
using LocalServer;
using Microsoft.Data.Sqlite;
using VYRShareLib;

namespace ClientTests;

public sealed class StoreTest : ServerTest
{
    [Fact]
    public void A_document_that_cannot_be_read_costs_only_its_owner_and_stays_as_it_is()
    {
        Create(EnterLobby("alice"), "Alice");
        var bob = Create(EnterLobby("bobby"), "Bob");
        using var database = OpenFile();
        Execute(database, "UPDATE documents SET json = '{ \"LoginId\": \"al' WHERE key = 'alice'");
        Restart();

        Assert.Equal(eCommonResult.FailLoadAccountInfo, Connect(Servers.Login.Port).Ask<SC_Login>(Login("alice")).result);
        EnterLobby("bobby", 1, out var welcome);
        Assert.Equal(bob.id, Assert.Single(welcome.userCharacters).id);
        // Carol's id must be above Bob's, so new ids continue after the stored ones although one
        // document cannot be parsed.
        Assert.True(Create(EnterLobby("carol"), "Carol").id > bob.id);
        Assert.Equal("{ \"LoginId\": \"al", Execute(database, "SELECT json FROM documents WHERE key = 'alice'"));
    }

    [Fact]
    public void Nobody_hears_of_a_change_that_could_not_be_written()
    {
        var client = EnterLobby("alice");
        using var database = OpenFile();
        // The trigger makes updates of documents fail while reads still work, which imitates a
        // full disk without filling one.
        Execute(database, "CREATE TRIGGER full BEFORE UPDATE ON documents BEGIN SELECT RAISE(FAIL, 'disk is full'); END");
        client.Received.Clear();
        var troubles = new List<StoreTrouble>();
        Servers.Store.Failed += trouble => troubles.Add(trouble.Trouble);
        client.Send(new CS_Characrer_Create { characterId = 1, name = "Alice" });
        Assert.Equal([StoreTrouble.NotWritable], troubles);
        Assert.Empty(client.Received);
        Assert.True(client.IsClosed);
        Assert.Contains("disk is full", Assert.Single(Errors));
        Errors.Clear();

        Execute(database, "DROP TRIGGER full");
        EnterLobby("alice");
    }

    [Theory]
    [InlineData("noise")]
    [InlineData("cut")]
    [InlineData("empty")]
    public void A_damaged_file_is_kept_aside_and_the_last_copy_takes_its_place(string damage)
    {
        var alice = Create(EnterLobby("alice"), "Alice");
        Restart(); // A start leaves the copy.
        Servers.Dispose();
        var file = Path.Combine(Folder, Store.FileName);
        // "cut" keeps the first 9,000 bytes of the real file, and "empty" stands for a file of a
        // single byte.
        var damaged = damage switch { "noise" => new byte[20_000], "cut" => File.ReadAllBytes(file)[..9_000], _ => [1] };
        if (damage == "noise") new Random(1).NextBytes(damaged);
        File.WriteAllBytes(file, damaged);

        Restart();
        Assert.NotNull(Servers.Store.Rescue!.CopyFrom);
        Assert.Equal(damaged, File.ReadAllBytes(Servers.Store.Rescue.KeptAs));
        EnterLobby("alice", 1, out var welcome);
        Assert.Equal(alice.id, Assert.Single(welcome.userCharacters).id);

        Restart();
        Assert.Null(Servers.Store.Rescue);
        Servers.Dispose();
        // Overwriting the whole folder spoils the copy as well, so Rescue exists but has no
        // CopyFrom, and Alice must still be able to sign in.
        foreach (var part in Directory.GetFiles(Folder)) File.WriteAllBytes(part, damaged);
        Restart();
        Assert.Null(Servers.Store.Rescue!.CopyFrom);
        EnterLobby("alice");
    }

    [Fact]
    public void A_store_that_cannot_be_used_says_why_and_is_left_as_it_is()
    {
        using (var database = OpenFile()) Execute(database, "PRAGMA user_version = 99");
        Assert.Equal(StoreTrouble.TooNew, Assert.Throws<StoreException>(Start).Trouble);
        using (var database = OpenFile()) Assert.Equal(99L, Execute(database, "PRAGMA user_version"));

        var noFolder = Path.Combine(Folder, "file");
        File.WriteAllText(noFolder, "");
        // A path that names a file cannot serve as the store's folder.
        Assert.Equal(StoreTrouble.NotWritable, Assert.Throws<StoreException>(() => new Store(noFolder, new ServerLog())).Trouble);
    }

    [Fact]
    public void Nobody_signs_in_as_a_resident() =>
        Assert.Equal(eCommonResult.InvalidLoginId, Connect(Servers.Login.Port).Ask<SC_Login>(Login("Resident:1:Aldric")).result);

    SqliteConnection OpenFile()
    {
        // Without pooling, disposing the connection closes the file, so it can be overwritten or
        // moved afterwards.
        var database = new SqliteConnection($"Data Source={Path.Combine(Folder, Store.FileName)};Pooling=False");
        database.Open();
        return database;
    }

    static object? Execute(SqliteConnection database, string sql)
    {
        using var command = database.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }
}
