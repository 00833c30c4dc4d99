namespace Engine;

/// <summary>Locks files against other programs. The system releases a lock however its program ends.</summary>
public static class FileLock
{
    /// <summary>Error codes for a file that another program has locked: Windows, Linux, macOS.</summary>
    static readonly int[] HeldCodes = [unchecked((int)0x80070020), 11, 35];

    /// <summary>Locks the file until the stream is closed. Returns null if another program has locked it.</summary>
    public static FileStream? Take(string path)
    {
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (HeldCodes.Contains(error.HResult))
        {
            return null;
        }
    }

    /// <summary>Waits until no other program has locked the file, then locks it.</summary>
    public static FileStream Await(string path)
    {
        while (true)
        {
            if (Take(path) is { } held)
                return held;
            Thread.Sleep(100);
        }
    }
}
