using System.Globalization;
using System.Text;
using Engine;

namespace Game;

/// <summary>
/// Settles which of a user's games runs the servers, and tells the others where. Its owner holds a locked file beside the
/// store, which the system frees however that game ends.
/// </summary>
public sealed class ServerHostLock : IDisposable
{
    const string LockName = "running.lock", PlaceName = "running.txt";

    readonly string _folder;
    readonly FileStream? _lock;

    /// <summary>Where servers listen, of which build they are, and what they ask for at the login.</summary>
    public sealed record Place(string Build, int Login, int Game, int Patch, string Token);

    ServerHostLock(string folder, FileStream? file)
    {
        _folder = folder;
        _lock = file;
        LastPlace = Find(folder);
        // Nobody may go there until these servers say that they are open.
        if (file is not null)
            File.Delete(Path.Combine(folder, PlaceName));
    }

    /// <summary>Where the servers before these were: games that played on them look there first.</summary>
    public Place? LastPlace { get; }

    /// <summary>None while another game has it.</summary>
    public static ServerHostLock? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            var file = FileLock.Take(Path.Combine(folder, LockName));
            return file is null ? null : new ServerHostLock(folder, file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The store cannot be written either, and explains that better.
            return new ServerHostLock(folder, file: null);
        }
    }

    /// <summary>Where the servers of the store's present owner are. None until they are open.</summary>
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
            UserFiles.WriteAtomically(Path.Combine(_folder, PlaceName), Encoding.ASCII.GetBytes($"{place.Build} {place.Login} {place.Game} {place.Patch} {place.Token}"), isPrivate: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No other game can join this one: {error.Message}");
        }
    }

    public void Dispose() => _lock?.Dispose();
}
