namespace Engine;

/// <summary>Files that one program at a time holds. The system frees them however that program ends.</summary>
public static class FileLock
{
    /// <summary>What the system calls a file that another program holds: Windows, Linux, macOS.</summary>
    static readonly int[] HeldCodes = [unchecked((int)0x80070020), 11, 35];

    /// <summary>None while another program holds it.</summary>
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

    /// <summary>Waits until no other program holds it.</summary>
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
