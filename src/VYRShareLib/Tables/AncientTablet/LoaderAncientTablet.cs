/*
 * Loads the tablets and their pieces from two JSON files and finds them by id or by tablet and
 * piece number. Read must take the tablets first, because each piece then looks up its tablet to
 * update the opening level and class. Lookups give null for an unknown key or before anything is
 * loaded.
 */
namespace VYRShareLib;

/// <summary>Holds the ancient tablets and their pieces.</summary>
[TableRecord]
public partial class LoaderAncientTablet : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, AncientTabletData>? _ancientTabletDataDic { get; set; }
    [Index(1)] public virtual Dictionary<int, AncientTabletPieceData>? _ancientTabletPieceDataDic { get; set; }
    /// <summary>
    /// Holds the same objects as _ancientTabletPieceDataDic, so a change to a piece shows through
    /// both.
    /// </summary>
    [Index(2)] public virtual Dictionary<int, AncientTabletPieceData>? _ancientTabletPieceDataFromKeyDic { get; set; } // by MakeAncientTabletKey

    public override void Read(string dataFilePath)
    {
        ReadAncientTabletData(dataFilePath + "/GameData/AncientTabletData.json");
        ReadAncientTabletPieceData(dataFilePath + "/GameData/AncientTabletPieceData.json");
    }

    void ReadAncientTabletData(string file)
    {
        _ancientTabletDataDic = GetDataMap(file, "ancientTabletData", (AncientTabletData row) => row.ancientTabletGroupId);
        foreach (var tablet in _ancientTabletDataDic.Values)
            tablet.Init();
    }

    /// <summary>Reads the pieces. The one with the lowest level sets the level and the class of its tablet.</summary>
    void ReadAncientTabletPieceData(string file)
    {
        _ancientTabletPieceDataDic = GetDataMap(file, "ancientTabletPieceData", (AncientTabletPieceData row) => row.id);
        _ancientTabletPieceDataFromKeyDic = [];
        // For one tablet with pieces of level 30, 20 and 20, the first sets 30 and the second
        // lowers it to 20. The third changes nothing, since only a strictly lower level counts, so
        // the class comes from the second.
        foreach (var piece in _ancientTabletPieceDataDic.Values)
        {
            piece.Init();
            // Add throws on a key that is already present, so a repeated piece number within a
            // tablet aborts the load.
            _ancientTabletPieceDataFromKeyDic.Add(MakeAncientTabletKey(piece.ancientTabletGroupId, piece.ancientTabletPieceId), piece);
            // A piece of an unknown tablet stays in both dictionaries; only the update of the
            // tablet is skipped.
            if (GetAncientTabletGroupData(piece.ancientTabletGroupId) is not { } tablet)
                continue;
            // 0: not set yet
            if (tablet.minOpenLevel == 0 || piece.requiredLevel < tablet.minOpenLevel)
                tablet.SetData(piece.requiredLevel, piece.ApplyClass);
        }
    }

    /// <summary>
    /// Tablet 12 and piece 3 give 12003. A piece number of 1000 or more would run into the next
    /// tablet: 12 and 1003 give 13003, the key of tablet 13 and piece 3.
    /// </summary>
    public static int MakeAncientTabletKey(int groupId, int pieceId) => groupId * 1000 + pieceId;

    [PublicAPI] public Dictionary<int, AncientTabletData> GetAncientTabletGroupList() => _ancientTabletDataDic ?? [];
    public AncientTabletData? GetAncientTabletGroupData(int tabletGroupId) => _ancientTabletDataDic?.GetValueOrDefault(tabletGroupId);
    /// <summary>
    /// Takes the id of the row, not the piece's number within its tablet; GetAncientTabletPieceData
    /// takes the latter.
    /// </summary>
    [PublicAPI] public AncientTabletPieceData? GetAncientTabletPiece(int tabletPieceId) => _ancientTabletPieceDataDic?.GetValueOrDefault(tabletPieceId);

    [PublicAPI]
    public AncientTabletPieceData? GetAncientTabletPieceData(int groupId, int pieceId) =>
        _ancientTabletPieceDataFromKeyDic?.GetValueOrDefault(MakeAncientTabletKey(groupId, pieceId));

    /// <summary>Sets the parameters to the costs and the success chance of studying a level. Does not change them for an unknown tablet.</summary>
    [PublicAPI]
    public void GetAncientTabletStudyValue(int ancientTabletGroupId, int tabletLevel, ref int studyGold, ref int studyScroll, ref int studyProb)
    {
        if (GetAncientTabletGroupData(ancientTabletGroupId) is not { } tablet)
            return;
        studyGold = tablet.GetStudyGold(tabletLevel);
        studyScroll = tablet.GetStudyTablet(tabletLevel);
        studyProb = tablet.GetStudyProb(tabletLevel);
    }
}
