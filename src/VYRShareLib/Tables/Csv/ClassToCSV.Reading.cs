using System.Globalization;

namespace VYRShareLib;

public static partial class ClassToCSV
{
    /// <summary>Finds the member of each column. Unknown columns get null, and their values are skipped. Always returns true.</summary>
    public static bool StringToClassField(Type type, string header, List<CsvField?> titles, Dictionary<Type, List<CsvField>> subTitles)
    {
        var fields = CsvClass.Of(type).Fields;
        var parts = header.Split('"');
        for (var i = 0; i < parts.Length; i++)
        {
            // A quoted title with parentheses is a group of columns. Other titles may also be quoted, because some programs quote every title.
            if (i % 2 == 0 || !parts[i].Contains('('))
            {
                foreach (var name in parts[i].Split(',', StringSplitOptions.RemoveEmptyEntries))
                    titles.Add(GetField(fields, name));
                continue;
            }
            var names = parts[i].Split('(', ')');
            var title = GetField(fields, names[0]) ?? throw new TableSourceException($"{type.Name} has no member {names[0]}");
            titles.Add(title);
            if (!subTitles.ContainsKey(title.ValueType))
            {
                var subFields = CsvClass.Of(title.ValueType).Fields;
                subTitles.Add(title.ValueType, [.. names[1].Split(',').Select(name =>
                    GetField(subFields, name) ?? throw new TableSourceException($"{title.ValueType.Name} has no member {name}"))]);
            }
        }
        if (titles.Count > 0 && titles.TrueForAll(title => title == null))
            throw new TableSourceException("none of its columns is known; they need commas between them");
        return true;
    }

    /// <summary>Fills a record from its line. Always returns true.</summary>
    public static bool StringToClass<T>(string row, List<CsvField?> titles, Dictionary<Type, List<CsvField>> subTitles, ref T target)
    {
        var values = SplitRow(row);
        if (values.Count < titles.Count)
            throw new TableSourceException($"The line \"{row}\" has {values.Count} values for {titles.Count} columns");
        object record = target!;
        for (var i = 0; i < titles.Count; i++)
        {
            if (titles[i] is not { } field)
                continue;
            try
            {
                if (IsPrimitiveType(field))
                    SetValueByString(field, ref record, values[i]);
                else
                    SetSimpleClassValueByString(field, ref record, subTitles[field.ValueType], values[i]);
            }
            catch (Exception e) when (TableJson.IsBadValue(e))
            {
                throw TableSourceException.At($"The line \"{row}\", {field.Name}", e);
            }
        }
        target = (T)record;
        return true;
    }

    public static void SetValueByString(CsvField field, ref object target, string text)
    {
        if (!field.IsArray)
        {
            target = field.SetValue(target, Parse(field.ValueType, text));
            return;
        }
        var pieces = text.Split(',');
        var array = Array.CreateInstance(field.ValueType, pieces.Length);
        for (var i = 0; i < pieces.Length; i++)
        {
            // An empty last value is not parsed and keeps its default. So an empty cell becomes an array with a single 0.
            if (i < pieces.Length - 1 || pieces[i].Length > 0)
                array.SetValue(Parse(field.ValueType, pieces[i]), i);
        }
        target = field.SetValue(target, array);
    }

    public static void SetSimpleClassValueByString(CsvField field, ref object target, List<CsvField> subFields, string text)
    {
        if (IsPrimitiveType(field))
        {
            VYRLog.Error("is not class");
            return;
        }
        // The content of each pair of parentheses has an odd index.
        var pieces = text.Split('(', ')');
        if (!field.IsArray)
        {
            // Without parentheses the member keeps its value.
            if (pieces.Length > 1)
                target = field.SetValue(target, ReadGroup(field.ValueType, subFields, pieces[1]));
            return;
        }
        var array = Array.CreateInstance(field.ValueType, pieces.Length / 2);
        for (var i = 0; i < array.Length; i++)
            array.SetValue(ReadGroup(field.ValueType, subFields, pieces[2 * i + 1]), i);
        target = field.SetValue(target, array);
    }

    static object ReadGroup(Type type, List<CsvField> subFields, string text)
    {
        var result = CsvClass.Of(type).Create();
        var pieces = text.Split(',');
        var next = 0;
        foreach (var field in subFields.Where(IsPrimitiveType))
        {
            if (next == pieces.Length)
                throw new TableSourceException($"({text}) has no value for {field.Name}");
            SetValueByString(field, ref result, pieces[next]);
            next++;
        }
        return result;
    }

    /// <summary>Splits a line into its values. A text in quotes is one value, even with commas.</summary>
    static List<string> SplitRow(string row)
    {
        var values = new List<string>();
        var parts = row.Split('"');
        for (var i = 0; i < parts.Length; i++)
        {
            // The commas around a text in quotes only separate it. Any other comma at the start or end of a part is cut off too.
            var part = parts[i].StartsWith(',') ? parts[i][1..] : parts[i];
            part = part.EndsWith(',') ? part[..^1] : part;
            if (i % 2 == 1)
                values.Add(part);
            else if (part.Length > 0)
                values.AddRange(part.Split(','));
        }
        return values;
    }

    static object Parse(Type type, string text) =>
        type.IsEnum ? Enum.Parse(type, text) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
}
