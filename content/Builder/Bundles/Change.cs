namespace Builder.Bundles;

static class Change
{
    /// <summary>Writes a file only if its content changes. Otherwise its modification time stays the same.</summary>
    public static void WriteIfChanged(string path, byte[] bytes)
    {
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Writes a new file, because a game may have a hard link to the old one.
        File.Delete(path);
        File.WriteAllBytes(path, bytes);
    }
}
