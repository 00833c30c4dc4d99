using System.Globalization;

namespace VYRShareLib;

/// <summary>A shortcut of the chat: a gesture, an emoji or a message.</summary>
[TableRecord]
public class MacroData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual eShorcutType type { get; set; }
    [Index(2)] public virtual int group { get; set; } // page that shows it
    [Index(3), TextKey] public virtual string? groupNameKey { get; set; }
    [Index(4), TextKey] public virtual string? name { get; set; }
    [Index(5), TextKey] public virtual string? nameKey { get; set; } // the shortcut's message; for an emoji also the name of the image
    [Index(6), TextKey] public virtual string? nameKeyDesc { get; set; }
    [Index(7)] public virtual string? text { get; set; }
    [Index(8)] public virtual string? icon { get; set; }
    [Index(9)] public virtual int link { get; set; }

    /// <summary>Separates the parts of <see cref="ToStringData"/>.</summary>
    public const string cSplitData = "[:ChatMacro:]";

    [PublicAPI] public void SetType(eShorcutType value) => type = value;
    [PublicAPI] public void SetName(string? value) => name = value;
    [PublicAPI] public void SetNameKey(string? key) => nameKey = key;
    [PublicAPI] public void SetNameKeyDescKey(string? key) => nameKeyDesc = key;
    [PublicAPI] public void SetIcon(string? value) => icon = value;

    [PublicAPI]
    public void Init()
    {
        name = "";
        nameKey = "";
        text = "";
        icon = "";
        type = eShorcutType.__MAX__; // no type yet
    }

    [PublicAPI] public string ToStringData() => string.Join(cSplitData, name, nameKey, text, icon, ((int)type).ToString(CultureInfo.InvariantCulture));

    /// <summary>Reads the text of <see cref="ToStringData"/>. False if it is malformed; nothing is changed then.</summary>
    [PublicAPI]
    public bool FromStringData(string data)
    {
        var parts = data.Split(cSplitData);
        if (parts.Length < 5 || !int.TryParse(parts[4], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var kind))
            return false;
        name = parts[0];
        nameKey = parts[1];
        text = parts[2];
        icon = parts[3];
        type = (eShorcutType)kind;
        return true;
    }
}
