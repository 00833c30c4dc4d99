using System.Security.Cryptography;
using System.Text;
using VYRShareLib;

namespace Builder.Tables;

/// <summary>Checks content/tables and the texts, and writes the client's table files. Mistakes stop the build.</summary>
sealed class TableStep(string sources, string texts, string output)
{
    public void Run()
    {
        var stamp = Path.Combine(output, "tables.stamp");
        var hash = HashInputs();
        if (File.Exists(stamp) && File.ReadAllText(stamp) == hash)
            return;
        Directory.CreateDirectory(output);
        // Deletes the stamp first, so that the next build repeats an interrupted one.
        File.Delete(stamp);

        Write();
        CopyTextTables();
        Check();
        File.WriteAllText(stamp, hash);
    }

    /// <summary>Writes the table files, and checks the texts and the rows that the loaders read.</summary>
    void Write()
    {
        var folder = Path.Combine(output, BinarySerializer._BINARY_BUNDLE_PATH_);
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        var references = new ReferenceCheck();
        var keys = new TextCheck(texts);
        var spawners = new SpawnerCheck();
        var targets = new TargetCheck();
        var items = new ObtainCheck();
        var effects = new EffectCheck();
        var gains = new ArbitrageCheck();
        var goals = new ReachCheck();
        System.Action<TableRows> checks = references.Add;
        checks += keys.Add;
        checks += spawners.Add;
        checks += targets.Add;
        checks += items.Add;
        checks += effects.Add;
        checks += gains.Add;
        checks += goals.Add;
        BaseLoader.RowsRead += checks;
        try
        {
            var serializer = new BinarySerializer(folder);
            serializer.DataSerialize(sources, new SourceFiles(sources));
            // ReadServerTables also checks the spawners, which only servers read.
            Refuse(serializer.Mistakes.Concat(ReadServerTables(spawners)).Concat(references.FindMistakes())
                .Concat(targets.FindMistakes()).Concat(items.FindMistakes()).Concat(effects.FindMistakes())
                .Concat(gains.FindMistakes()).Concat(goals.FindMistakes()).Concat(keys.FindGaps()).Concat(WordingCheck.FindMistakes(texts)).Distinct());
        }
        finally
        {
            BaseLoader.RowsRead -= checks;
        }
    }

    /// <summary>Returns the errors in the tables that servers read.</summary>
    List<string> ReadServerTables(SpawnerCheck spawners)
    {
        DataManager.Reinstall();
        try
        {
            var tables = DataManager.Instance;
            // InitLoader_Server creates no loaders for zones, characters, spawners and waypoints.
            tables.CreateLoader<LoaderZoneSetting>(connectPriority: 0);
            tables.CreateLoader<LoaderCharBaseStat>(connectPriority: 0);
            tables.InitLoader_Server();
            tables.CreateLoader<LoaderSpawn>(connectPriority: 0);
            tables.CreateLoader<LoaderWayPoint>(connectPriority: 0);
            // Stores the loaders in properties such as loaderSpawn. All must exist by now.
            tables.InitLoaderInstance();
            DataManager.Loader = new SourceFiles(sources);
            tables.ReadDatas(sources, eServerType.None);
            tables.loaderSpawnTable.Check();
            tables.loaderSpawn.Check();
            tables.loaderWayPoint.Check();
            return [.. tables.ErrorTracker.Lines, .. spawners.FindMistakes(tables.loaderSpawn)];
        }
        finally
        {
            DataManager.Uninstall();
        }
    }

    /// <summary>Copies the table sources that are not JSON, and deletes old copies.</summary>
    void CopyTextTables()
    {
        var texts = SourceFileNames().Where(file => Path.GetExtension(file) != ".json");
        foreach (var folder in texts.GroupBy(file => Path.GetRelativePath(sources, Path.GetDirectoryName(file)!).ToLowerInvariant()))
        {
            var target = Directory.CreateDirectory(Path.Combine(output, "data", "table", folder.Key)).FullName;
            Array.ForEach(Directory.GetFiles(target), File.Delete);
            foreach (var file in folder)
                File.Copy(file, Path.Combine(target, Path.GetFileName(file)));
        }
    }

    /// <summary>Loads and links the new files as the client does, and lets all loaders check their rows.</summary>
    void Check()
    {
        var source = BinaryDeserializer.AssetLoadDel;
        DataManager.Reinstall();
        try
        {
            BinaryDeserializer.AssetLoadDel = (path, _) => File.Exists(Path.Combine(output, path)) ? File.ReadAllBytes(Path.Combine(output, path)) : null;
            var tables = DataManager.Instance;
            DataManager.Loader = new SourceFiles(sources);
            // Keeps the client's order: later calls need the data of earlier ones.
            tables.DeserializeLoaders(BinarySerializer._BINARY_BUNDLE_PATH_, eServerType.None, new BinaryDeserializer());
            tables.DeserializeMultimap();
            tables.InitLoaderEtc_Common();
            tables.InitLoaderInstance();
            tables.LoadDataEtc_Common(SourceFiles.ClientDirectory);
            tables.ConnectDatasCommon();
            tables.OnLoaderConnectComplete();
            tables.CheckDatas();
            Refuse(IgnoredRowCheck.FindMistakes(tables).Concat(tables.ErrorTracker.Lines));
        }
        finally
        {
            DataManager.Uninstall();
            BinaryDeserializer.AssetLoadDel = source;
        }
    }

    static void Refuse(IEnumerable<string> mistakes)
    {
        var list = mistakes.ToList();
        if (list.Count > 0)
            throw new TableSourceException(string.Join(Environment.NewLine, list));
    }

    IEnumerable<string> SourceFileNames() => Directory.EnumerateFiles(sources, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// <summary>Hashes the table sources, the texts and the code.</summary>
    string HashInputs()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var part in new[] { typeof(DataManager), typeof(TableStep) })
            hash.AppendData(part.Module.ModuleVersionId.ToByteArray());
        foreach (var file in SourceFileNames().Concat(Directory.EnumerateFiles(texts).Order(StringComparer.Ordinal)))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(sources, file)));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
