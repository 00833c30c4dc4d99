/*
 * Checks how blackboard variables and sync tasks are read from JSON files, and how a sync camera
 * gets its rotation. The class is its own data loader: a test puts name and text pairs into _files
 * and then calls Read on the loaders made in the constructor. Tasks refer to blackboard variables,
 * so Events is read before Tasks is connected.
 */
using System.Numerics;
using VYRDataLib;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

[Collection(nameof(DataManager))]
public sealed class SyncEventTests : IDisposable, IDataLoader
{
    /// <summary>
    /// Keyed by search pattern. Both patterns start without files, and a request for another
    /// pattern would throw.
    /// </summary>
    readonly Dictionary<string, string[][]> _files = new() { ["*.json"] = [], ["*.task"] = [] };

    public SyncEventTests()
    {
        DataManager.Reinstall();
        DataManager.Loader = this;
        DataManager.Instance.CreateLoader<LoaderSyncEvent>(0);
        DataManager.Instance.CreateLoader<LoaderSyncEventTask>(0);
        DataManager.Instance.InitLoaderInstance();
    }

    public void Dispose() => DataManager.Uninstall();

    string[][] IDataLoader.ToStringFromFiles(string dataFilePath, string searchPattern) => _files[searchPattern];
    string? IDataLoader.ToStringFromFile(string dataFilePath) => null;
    byte[]? IDataLoader.ToBytesFromFile(string dataFilePath) => null;
    bool IDataLoader.FileExists(string dataFilePath) => false;

    static LoaderSyncEvent Events => DataManager.Instance.loaderSyncEvent;
    static LoaderSyncEventTask Tasks => DataManager.Instance.loaderSyncEventTask;

    /// <summary>
    /// The type name goes into the brackets of a generic $type, and the value must already be valid
    /// JSON, so strings are passed with their quotes.
    /// </summary>
    static string Variable(string type, string name, string value) => $$"""{ "$type": "VYRClient.EventSystem.Variable`1[[{{type}}]]", "_name": "{{name}}", "_value": {{value}} }""";

    static string[] File(string name, params string[] variables) => [name, $$"""{ "_variables": [{{string.Join(',', variables)}}] }"""];

    [Fact]
    public void Blackboards_hold_values_of_known_types_only()
    {
        // Covers an unknown type, a repeated name, an empty variable, a board split over two
        // files, file names that do not fit, and a board named inside its text with its variables
        // in an object.
        _files["*.json"] =
        [
            File("X@X_BB", Variable("System.Int32, core", "count", "3"), Variable("System.Single", "whole", "2"), Variable("System.Single", "half", "0.5"),
                Variable("VYRDataLib.SyncPoint", "gate", """{ "center": { "x": 1, "y": 2, "z": 3 }, "angle": 90 }"""),
                Variable("System.IO.FileInfo", "file", "\"secret\""), Variable("System.Int32", "count", "4"), "{}"),
            File("X@X_BB", Variable("System.String", "name", "\"Varkhan\"")), File("X@Y_BB", Variable("System.Int32", "no", "1")), File("X"),
            File("@any", Variable("System.Boolean", "yes", "true")),
            ["z", """{ "_name": "Z", "_variables": { "0": """ + Variable("System.Int32", "n", "1") + " } }"],
        ];
        Events.Read("");
        // The first "count" wins, so 3 stays and 4 is dropped.
        Assert.Equal([("count", 3)], Events.GetSyncVariable<int>("X")!.Select(row => (row.Key, row.Value)));
        // The whole number 2 still becomes a float, because the declared type decides and not the
        // form of the number.
        Assert.Equal([("whole", 0f), ("half", 0.5f)], Events.GetSyncVariable<float>("X")!.Select(row => (row.Key, row.Value)));
        Assert.Equal(new Vector3(1, 2, 3), Events.GetSyncVariable("X", "gate")!.GetVariable<SyncPoint>()!.value.center);
        // Asking for another type than the stored one gives null and does not convert.
        Assert.Null(Events.GetSyncVariable("X", "gate")!.GetVariable<int>());
        Assert.Equal([true, true, true, false, false],
            new[] { ("X", "name"), ("", "yes"), ("Z", "n"), ("X", "file"), ("X", "no") }.Select(place => Events.GetSyncVariable(place.Item1, place.Item2) != null));
        Assert.Null(SyncVariable.CreateInstance("System.IO.FileInfo"));
    }

    [Theory]
    [InlineData(2, true, "1", "2")]
    [InlineData(2, false, "1")]
    [InlineData(6, false, "Complete")]
    [InlineData(11, false, "1", "2", "3")]
    [InlineData(8, true, "Apply", "B/v", "B/v/w", "/v")]
    [InlineData(8, false, "Apply", "7", "B/missing")]
    public void Sync_tasks_with_invalid_values_are_skipped_and_reported(int type, bool valid, params string[] values)
    {
        _files["*.json"] = [File("B@B_BB", Variable("System.Int32", "v", "3"))];
        var task = new SyncTask();
        // AddValue splits a text such as "B/v" into its blackboard and value parts, which are then
        // written out as JSON.
        foreach (var value in values)
            task.AddValue(value);
        var list = string.Join(',', task.values.Select(value => $$"""{ "fullValue": "{{value.fullValue}}", "blackboard": "{{value.blackboard}}", "value": "{{value.value}}" }"""));
        // The second file repeats the name "Gate" with an empty list and must not displace the
        // tasks of the first.
        _files["*.task"] = [["a", $$"""{ "name": "Gate", "taskList": [{ "id": 4, "syncType": {{type}}, "values": [{{list}}] }] }"""], ["b", """{ "name": "Gate", "taskList": [] }"""]];
        Events.Read("");
        Tasks.Read("");
        Tasks.ConnectServer();
        // An invalid task leaves an empty list behind, while an unknown name such as "Door" gives
        // null.
        Assert.Equal(valid ? [values.Length] : [], Tasks.GetSyncTask("Gate", 4)!.Select(found => found.variables.Count));
        Assert.Equal(valid ? 0 : 1, DataManager.Instance.ErrorTracker.Lines.Count());
        Assert.Null(Tasks.GetSyncTask("Door", 4));
    }

    [Fact]
    public void A_sync_camera_looks_at_its_target()
    {
        var rotation = new SyncCameraPoint { point = new(1, 1, 1), target = new(4, 1, 1) }.GetRotation();
        // From (1, 1, 1) to (4, 1, 1) the view runs along X, so the rotation must turn the forward
        // axis Z onto X and leave Y upright. Distances are compared to five decimals because of
        // float rounding.
        Assert.Equal(0, Vector3.Distance(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, rotation)), 5);
        Assert.Equal(0, Vector3.Distance(Vector3.UnitY, Vector3.Transform(Vector3.UnitY, rotation)), 5);
    }
}
