namespace VYRShareLib;

/// <summary>Holds the places in which notices are shown, their order, and the colours of the chat.</summary>
[TableRecord]
public partial class LoaderChatOptionTable : BaseLoader
{
    /// <summary>The columns of <see cref="optionMatrix"/>.</summary>
    public enum eUIChatViewType
    {
        None = -1,
        Hud = 0,
        Box = 1,
        Both = 2,
        SpecialUI = 3,
        MAX = 4,
    }

    /// <summary>1 for each kind of notice (row) that is shown in an <see cref="eUIChatViewType"/> (column), else 0. Null until the tables are linked.</summary>
    public short[,]? optionMatrix;

    [Index(0)] public virtual Dictionary<short, ChatOptionTable>? _dicChatOption { get; set; }
    [Index(1)] public virtual Dictionary<short, NoticeOrder>? _dicNoticeOrder { get; set; }
    [Index(2)] public virtual Dictionary<short, ChatColorSetting>? _dicChatColorSetting { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/ChatOptionTable.json";
        _dicChatOption = GetDataMap(file, "ChatOptionTable", (ChatOptionTable row) => row.id);
        _dicNoticeOrder = GetDataMap(file, "NoticeOrderTable", (NoticeOrder row) => row.id);
        _dicChatColorSetting = GetDataMap(file, "ChatColorSetting", (ChatColorSetting row) => row.id);
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        CreateMatrix();
    }

    public void CreateMatrix()
    {
        var rows = _dicChatOption?.Values.ToArray() ?? [];
        var matrix = new short[rows.Length, (int)eUIChatViewType.MAX];
        foreach (var row in rows)
        {
            var kind = row.id - 1;
            if (kind < 0 || kind >= rows.Length)
                throw new InvalidDataException($"ChatOptionTable: the id {row.id} leaves a gap; the ids must run from 1 to {rows.Length}.");
            matrix[kind, (int)eUIChatViewType.Hud] = row.Hud;
            matrix[kind, (int)eUIChatViewType.Box] = row.Box;
            matrix[kind, (int)eUIChatViewType.Both] = row is { Hud: 1, Box: 1 } ? (short)1 : (short)0;
            matrix[kind, (int)eUIChatViewType.SpecialUI] = row.SpecialUI;
        }
        optionMatrix = matrix;
    }

    /// <summary>Returns the colour of a chat message, such as ffffff. With <paramref name="hasBrackets"/> it has the brackets of the chat's markup.</summary>
    public string? GetColor(int chatType, bool hasBrackets, bool isGameMaster)
    {
        var color = "ffffff";
        if (_dicChatColorSetting != null)
        {
            const short gameMasterRow = 0;
            var row = _dicChatColorSetting.GetValueOrDefault(isGameMaster ? gameMasterRow : (short)chatType);
            var defaultColor = isGameMaster ? "ffff00" : "ffffff";
            color = row != null ? row.hexColor : defaultColor;
        }
        return hasBrackets ? $"[{color}]" : color;
    }
}
