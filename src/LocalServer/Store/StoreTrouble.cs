namespace LocalServer;

public enum StoreTrouble
{
    /// <summary>The folder or the file is not writable, or another program has locked it.</summary>
    NotWritable,

    /// <summary>The disk is full.</summary>
    NoRoom,

    /// <summary>A newer version of the game has written the file.</summary>
    TooNew,
}
