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
        Assert.True(Create(EnterLobby("carol"), "Carol").id > bob.id);
        Assert.Equal("{ \"LoginId\": \"al", Execute(database, "SELECT json FROM documents WHERE key = 'alice'"));
    }

    [Fact]
    public void Nobody_hears_of_a_change_that_could_not_be_written()
    {
        var client = EnterLobby("alice");
        using var database = OpenFile();
        Execute(database, "CREATE TRIGGER full BEFORE UPDATE ON documents BEGIN SELECT RAISE(FAIL, 'disk is full'); END");
        client.Received.Clear();
        client.Send(new CS_Characrer_Create { characterId = 1, name = "Alice" });
        Assert.Empty(client.Received);
        Assert.True(client.IsClosed);
        Assert.Contains("disk is full", Assert.Single(Errors));
        Errors.Clear();

        Execute(database, "DROP TRIGGER full");
        EnterLobby("alice");
    }

    [Fact]
    public void Nobody_signs_in_as_a_resident() =>
        Assert.Equal(eCommonResult.InvalidLoginId, Connect(Servers.Login.Port).Ask<SC_Login>(Login("Resident:1:Aldric")).result);

    SqliteConnection OpenFile()
    {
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
