namespace LocalServer;

public enum StoreTrouble
{
    /// <summary>The folder or the file may not be written, or another program holds it.</summary>
    NotWritable,

    /// <summary>The disk has no room left.</summary>
    NoRoom,

    /// <summary>A newer version of the game wrote it.</summary>
    TooNew,
}
