using System.Globalization;
using System.Text.RegularExpressions;

namespace VYRShareLib;

/// <summary>Id of a row in the skill editor, with a text such as _SkillUnit_id:12. <see cref="SetIDFrom"/> ignores texts of another form.</summary>
public abstract class SkillEditorDataID(string type) : ISkillEditorDataID
{
    public int id { get; set; }
    public string typeInID => type;

    public override string ToString() => $"{typeInID}id:{id}";

    public virtual void SetIDFrom(string text)
    {
        if (Match(text) is [var number])
            id = number;
    }

    public virtual int CompareTo(object? other) => other is SkillEditorDataID data && data.GetType() == GetType() ? id - data.id : -1;

    /// <summary>Returns the numbers of the text. Empty if it has another form.</summary>
    protected int[] Match(string text, string more = "")
    {
        var match = Regex.Match(text, typeInID + @"id:(\d+)" + more);
        return match.Success ? [.. match.Groups.Values.Skip(1).Select(group => int.Parse(group.Value, CultureInfo.InvariantCulture))] : [];
    }
}
