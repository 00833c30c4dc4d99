/*
 * Tests how DataManager registers, orders, connects, checks and loads its table loaders, and how
 * the binary reader and MultiMap beneath it behave. Most tests add Probe loaders, which record
 * their calls in a shared list instead of reading tables, so the order of calls can be compared.
 * The others use a real message table, serialized in memory and handed to the reader through a
 * static delegate. A new manager is installed before each test and removed after it.
 */
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class DataManagerTests : IDisposable
{
    /// <summary>
    /// Filled by the probes of one test. xUnit creates a new instance of the class for each test,
    /// so it starts empty.
    /// </summary>
    readonly List<string> calls = [];

    public DataManagerTests() => DataManager.Reinstall();

    public void Dispose() => DataManager.Uninstall();

    /// <summary>
    /// A loader without data whose type and priority the test chooses. The mark tells two probes of
    /// the same type apart.
    /// </summary>
    sealed class Probe(eLoaderType type, List<string> calls, byte priority = 255, string mark = "") : BaseLoader
    {
        public override eLoaderType Type => type;
        public override byte LoaderPriority => priority;
        public override void Read(string dataFilePath) => calls.Add($"read {dataFilePath} {type}");
        public override void ConnectCommon() => calls.Add($"{type}{mark}");
        /// <summary>
        /// Every probe reports under the same file name, which lets the error test see that
        /// counting is done by file and not by message.
        /// </summary>
        public override void Check() => AddErrorMessage("file", $"{type}");
    }

    static DataManager Tables => DataManager.Instance;

    void Add(eLoaderType type, int connectPriority = 0, byte priority = 255, string mark = "") => Tables.AddLoader(new Probe(type, calls, priority, mark), connectPriority);

    /// <summary>
    /// The second LoaderItem takes the place of the first in the index, and the replaced one is not
    /// connected. LoaderQuest was added first but connects last because of its connect priority 2.
    /// Adding null has no effect.
    /// </summary>
    [Fact]
    public void A_replaced_loader_keeps_its_index_and_loaders_connect_by_priority()
    {
        Add(eLoaderType.LoaderQuest, 2);
        Add(eLoaderType.LoaderItem);
        Add(eLoaderType.LoaderPet);
        Add(eLoaderType.LoaderItem, 0, 255, " again");
        Tables.AddLoader(loader: null, 9);
        Tables.ConnectDatasCommon();
        Assert.Equal(["LoaderItem again", "LoaderPet", "LoaderQuest"], calls);
        Assert.Equal([eLoaderType.LoaderQuest, eLoaderType.LoaderItem, eLoaderType.LoaderPet], Tables.enumLoaders.Keys);
    }

    /// <summary>
    /// Priority 0 makes a main loader, 11 and above a sub loader, and 10 belongs to neither group,
    /// so LoaderPet appears in no list. Sub loaders are sorted by priority, and equal ones keep the
    /// order in which they were added.
    /// </summary>
    [Fact]
    public void Main_and_sub_loaders_are_separated_by_priority()
    {
        Add(eLoaderType.LoaderItem);
        Add(eLoaderType.LoaderZoneSetting, 0, 11);
        Add(eLoaderType.LoaderEffect, 0, 0);
        Add(eLoaderType.LoaderPet, 0, 10);
        Add(eLoaderType.LoaderQuest);
        Assert.Equal([eLoaderType.LoaderEffect], Tables.GetMainLoader().Select(loader => loader.Type));
        Assert.Equal([eLoaderType.LoaderZoneSetting, eLoaderType.LoaderItem, eLoaderType.LoaderQuest], Tables.GetSubLoader().Select(loader => loader.Type));
    }

    /// <summary>Loaders are created in the order of <see cref="LoaderSets"/>. An <see cref="eLoaderType"/> without a loader class is skipped.</summary>
    [Fact]
    public void Each_server_type_has_the_loaders_of_its_sets()
    {
        // A login server gets no loaders at all, so loading succeeds even from a folder that does
        // not exist.
        Tables.InitLoaders(eServerType.LoginServer);
        Tables.InitLoadersEtc(eServerType.LoginServer);
        Assert.False(Tables.IsDataLoaded);
        Assert.True(Tables.LoadDataJson("nowhere", eServerType.LoginServer));

        Tables.InitLoaders(eServerType.GameServer);
        Tables.InitLoadersEtc(eServerType.GameServer);
        var expected = LoaderSets.Common.Concat(LoaderSets.Client).Append(eLoaderType.LoaderInsultsFilter).ToList();
        // Pins the size of the sets and one position in them, so an accidental insertion or
        // reordering is noticed.
        Assert.Equal((84, 13), (expected.Count, expected.IndexOf(eLoaderType.LoaderFlightPath)));
        // Filters the expected list by the types that were really created, so the comparison
        // checks their order.
        Assert.Equal(expected.Where(Tables.enumLoaders.ContainsKey), Tables.enumLoaders.Keys);

        Tables.InitLoaderInstance();
        Assert.Same(Tables.GetLoader<LoaderPacketMsgTable>(eLoaderType.LoaderPacketMsgTable), Tables.loaderPacketMsg);
        Tables.ClearLoaders();
        // The typed references are set by InitLoaderInstance, so it has to run again after
        // clearing to reset loaderPacketMsg to null.
        Tables.InitLoaderInstance();
        Assert.Null(Tables.loaderPacketMsg);
        Assert.Equal(82, LoaderFiles.Written.Distinct().Count());
    }

    /// <summary>
    /// Without loaders the call fails. Once one is registered, the manager counts as loaded and
    /// returns true without calling Read, as the empty call list shows.
    /// </summary>
    [Fact]
    public void InitDataManager_does_not_load_tables_twice()
    {
        Assert.False(Tables.InitDataManager("nowhere", loader: null, eServerType.None, useBinary: false, deserializer: null));
        Add(eLoaderType.LoaderItem);
        Assert.True(Tables.InitDataManager("nowhere", loader: null, eServerType.None, useBinary: false, deserializer: null));
        Assert.Empty(calls);
    }

    /// <summary>
    /// Two probes report one error each for the same file, which counts as 1. Printing empties the
    /// tracker, and with useCheck off the checks are not run at all.
    /// </summary>
    [Fact]
    public void Table_errors_are_counted_by_file()
    {
        Add(eLoaderType.LoaderItem);
        Add(eLoaderType.LoaderPet);
        Tables.CheckDatas();
        Assert.Equal(1, Tables.ErrorTracker.GetErrorCount());
        Tables.PrintError();
        Assert.Equal(0, Tables.ErrorTracker.GetErrorCount());
        Tables.useCheck = false;
        Tables.CheckDatas();
        Assert.Equal(0, Tables.ErrorTracker.GetErrorCount());
    }

    [Fact]
    public void Table_files_are_found_by_loader_and_named_in_errors()
    {
        var asked = new List<string>();
        var file = BinarySerializer.ToBytes(new LoaderPacketMsgTable { _packetMsgTable = new() { [-1] = new MsgTable { Id = -1, LocalKey = "key" } } });
        // The delegate captures the variable file, not its value, so the later assignments change
        // what the next read receives.
        BinaryDeserializer.AssetLoadDel = (path, unload) =>
        {
            asked.Add($"{path} {unload}");
            return file;
        };
        try
        {
            var reader = new BinaryDeserializer();
            var loader = reader.Deserialize<LoaderPacketMsgTable>("data/binary", eLoaderType.LoaderPacketMsgTable)!;
            Assert.Equal("key", loader.GetPacketMsgLocalKey(-1));
            Assert.Equal("", loader.GetPacketMsgLocalKey(5));

            // Each load returns a new object.
            loader._packetMsgTable[-1].msgType = 2;
            // The string overload uses the part after the last dot as the file name. The value 0
            // shows that the change made to the first object did not reach this one.
            Assert.Equal(0, reader.Deserialize_Sync<LoaderPacketMsgTable>("data/binary", "A.B.LoaderPacketMsgTable")!._packetMsgTable[-1].msgType);

            // Truncated bytes and a missing file must both end in an InvalidDataException that
            // names the path, so that a broken table can be found.
            file = file[..20];
            Assert.Contains("data/binary/LoaderPacketMsgTable.bytes",
                Assert.Throws<InvalidDataException>(() => reader.Deserialize<LoaderPacketMsgTable>("data/binary", eLoaderType.LoaderPacketMsgTable)).Message);
            file = null;
            Assert.Contains("data/binary/LoaderPacketMsgTable.bytes",
                Assert.Throws<InvalidDataException>(() => reader.Deserialize<LoaderPacketMsgTable>("data/binary", eLoaderType.LoaderPacketMsgTable)).Message);
            Assert.Equal("data/binary/LoaderPacketMsgTable.bytes False", Assert.Single(asked.Distinct()));
        }
        finally
        {
            // The delegate is static and would otherwise stay in place for other tests.
            BinaryDeserializer.AssetLoadDel = null;
        }
    }

    [Fact]
    public void Serialized_loaders_contain_their_type()
    {
        var bytes = BinarySerializer.ToBytes<BaseLoader>(new LoaderPacketMsgTable());
        // The stored form starts with its total length in bytes, followed by the loader type as an
        // int, 76 for LoaderPacketMsgTable.
        Assert.Equal((bytes.Length, 76), (BitConverter.ToInt32(bytes), BitConverter.ToInt32(bytes, 4)));
        // Overwrites the low byte of the stored type, so the reader meets a type that it must
        // reject by name.
        bytes[4] = (byte)eLoaderType.LoaderFlightPath;
        Assert.EndsWith("LoaderFlightPath", Assert.Throws<InvalidDataException>(() => TableFormatter<BaseLoader>.Instance.Deserialize(bytes, new DirtyFlag(), out _)).Message);
    }

    /// <summary>
    /// Removing the last value keeps key 1, and removing from the absent key 2 does not create it.
    /// Merely reading map[3] does add key 3 with an empty list, so lookups change Keys.
    /// </summary>
    [Fact]
    public void MultiMap_keeps_keys_without_values_and_returns_its_own_dictionary()
    {
        var map = new MultiMap<string> { };
        map.Add(1, "a");
        map.Remove(1, "a");
        map.Remove(2, "b");
        Assert.Empty(map[3]);
        Assert.Equal([1, 3], map.Keys);
        // This is the live dictionary and not a copy, so a key added afterwards shows up in it.
        var stored = map.GetMapDict();
        map.Add(4, "d");
        Assert.True(stored.ContainsKey(4));
    }
}
