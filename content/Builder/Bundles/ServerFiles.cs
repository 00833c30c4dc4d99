namespace Builder.Bundles;

/// <summary>Lays out the tables and the ground as the servers read them. GraphBuilder puts the graphs' steps beside them.</summary>
sealed class ServerFiles(string root, string output)
{
    public void Write()
    {
        foreach (string folder in Directory.GetDirectories(Path.Combine(root, "content", "tables")).Append(Path.Combine(root, "artifacts", "content", "data", "table", "pathnodedata")))
        {
            string copies = Path.Combine(output, Path.GetFileName(folder));
            foreach (string file in Directory.GetFiles(folder))
                Change.Write(Path.Combine(copies, Path.GetFileName(file)), File.ReadAllBytes(file));
            foreach (string copy in Directory.GetFiles(copies).Where(copy => !File.Exists(Path.Combine(folder, Path.GetFileName(copy)))))
                File.Delete(copy);
        }
    }
}
