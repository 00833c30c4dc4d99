using System.Globalization;
using System.Text;
using Engine;

namespace Game;

/// <summary>
/// Decides which of a user's open games runs the servers, and stores their address for the others. The owner locks a file
/// beside the store, and the system releases it however that game ends.
/// </summary>
public sealed class ServerHostLock : IDisposable
{
    const string LockName = "running.lock", PlaceName = "running.txt";

    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    readonly string _folder;
    readonly FileStream? _lock;

    /// <summary>Build, ports and login token of running servers.</summary>
    public sealed record Place(string Build, int Login, int Game, int Patch, string Token);

    ServerHostLock(string folder, FileStream? file)
    {
        _folder = folder;
        _lock = file;
        LastPlace = Find(folder);
        // No game may join before Announce.
        if (file is not null)
            File.Delete(Path.Combine(folder, PlaceName));
    }

    /// <summary>The address of the previous servers: games that played there look for the new ones at the same ports.</summary>
    public Place? LastPlace { get; }

    /// <summary>Takes the lock. Returns null while another game has it.</summary>
    public static ServerHostLock? Take(string folder)
    {
        try
        {
            CreatePrivateFolder(folder);
            var file = FileLock.Take(Path.Combine(folder, LockName));
            if (file is null)
                return null;
            MakePrivate(folder);
            return new ServerHostLock(folder, file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // If the lock file cannot be written, the store cannot be written either, and the store's error explains more.
            return new ServerHostLock(folder, file: null);
        }
    }

    /// <summary>Returns the address of the running servers; null until they are open.</summary>
    public static Place? Find(string folder)
    {
        try
        {
            var words = File.ReadAllText(Path.Combine(folder, PlaceName)).Split(' ');
            if (words is not [var build, var login, var game, var patch, { Length: > 0 } token])
                return null;
            return new Place(build, Port(login), Port(game), Port(patch), token);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return null;
        }

        static int Port(string word) => ushort.Parse(word, CultureInfo.InvariantCulture);
    }

    public void Announce(Place place)
    {
        try
        {
            UserFiles.WriteAtomically(Path.Combine(_folder, PlaceName),
                Encoding.ASCII.GetBytes($"{place.Build} {place.Login} {place.Game} {place.Patch} {place.Token}"), isPrivate: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Other games cannot join these servers, as their address cannot be stored: {error.Message}");
        }
    }

    public void Dispose() => _lock?.Dispose();

    /// <summary>Creates the folder with access for its owner only. Other users could otherwise lock the files in it, which stops the saving, or pretend to run the servers.</summary>
    static void CreatePrivateFolder(string folder)
    {
        // On Windows, the user's folders are private already.
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, OwnerOnly);
    }

    /// <summary>Removes other users' access to an existing folder, such as a copy from another computer. They could otherwise read the session keys in the store.</summary>
    static void MakePrivate(string folder)
    {
        if (OperatingSystem.IsWindows())
            return;
        try { File.SetUnixFileMode(folder, OwnerOnly); }
        // Some file systems have no modes. Take must not catch this, because it would then return a lock that does not exclude other games.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Other users may be able to read {folder}: {error.Message}");
        }
    }
}
