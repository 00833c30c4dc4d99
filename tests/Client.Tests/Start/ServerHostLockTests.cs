/*
 * Checks the lock by which one game claims the role of server host and the file through which it
 * announces its address. Take returns the lock or null, Announce publishes the address, and Find
 * reads it for the other games. Disposing the lock gives up the role, but the address stays
 * available to the next holder as LastPlace.
 */
using Game;

namespace ClientTests;

/// <summary>Of several games of one user, exactly one runs the servers.</summary>
public sealed class ServerHostLockTests : IDisposable
{
    static readonly ServerHostLock.Place Place = new("build-1", 40001, 40002, 40003, "token");

    /// <summary>
    /// Lies one level below the temporary folder, so a test can start without it and leave its
    /// creation to Take.
    /// </summary>
    readonly string _folder = Path.Combine(Directory.CreateTempSubdirectory("claim-test-").FullName, "server");

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(_folder)!, recursive: true);

    [Fact]
    public void Only_one_game_holds_the_server_lock_and_others_find_its_address()
    {
        // Creates the folder with the default mode, as a copy from another computer has it.
        Directory.CreateDirectory(_folder);
        using (var first = ServerHostLock.Take(_folder)!)
        {
            Assert.Null(ServerHostLock.Take(_folder));
            // The lock alone is not enough: until the holder announces its address, there is
            // nothing to find.
            Assert.Null(ServerHostLock.Find(_folder));
            first.Announce(Place);
            Assert.Equal(Place, ServerHostLock.Find(_folder));
            if (!OperatingSystem.IsWindows())
            {
                // The file and the folder must be open to their owner only, even though the folder
                // existed before with wider rights.
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(_folder, "running.txt")));
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(_folder));
            }
        }
        using var second = ServerHostLock.Take(_folder)!;
        Assert.Equal(Place, second.LastPlace);
        Assert.Null(ServerHostLock.Find(_folder));
    }

    [Fact]
    public void Only_one_of_several_simultaneous_games_gets_the_server_lock()
    {
        // Threads may happen to run one after another, so the race is repeated. Disposing the
        // winner frees the lock for the next round.
        for (var round = 0; round < 20; round++)
        {
            var claims = new ServerHostLock?[4];
            Parallel.For(0, claims.Length, new ParallelOptions { MaxDegreeOfParallelism = claims.Length }, game => claims[game] = ServerHostLock.Take(_folder));
            Assert.Single(claims.OfType<ServerHostLock>()).Dispose();
        }
    }

    /// <summary>
    /// The rows are an empty file, too few fields, an empty last field, a port above 65535 and
    /// ports that are not numbers. Each must give null and not an exception.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("build-1 40001 40002")]
    [InlineData("build-1 40001 40002 40003 ")]
    [InlineData("build-1 40001 40002 70000 token")]
    [InlineData("build-1 a b c token")]
    public void A_damaged_server_address_file_is_ignored(string text)
    {
        Directory.CreateDirectory(_folder);
        File.WriteAllText(Path.Combine(_folder, "running.txt"), text);
        Assert.Null(ServerHostLock.Find(_folder));
    }
}
