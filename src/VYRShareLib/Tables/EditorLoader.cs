using System.Text;

namespace VYRShareLib;

/// <summary>Reads table sources directly, for the data editors.</summary>
public static class EditorLoader
{
    /// <summary>Returns the file's text. Logs an error and returns an empty text if the file is missing.</summary>
    public static string ReadDataFromExternalFile(string dataFilePath, Encoding? encoding = null)
    {
        if (File.Exists(dataFilePath))
            return encoding == null ? File.ReadAllText(dataFilePath) : File.ReadAllText(dataFilePath, encoding);
        VYRLog.Error(dataFilePath + " 파일이 없습니다.");
        return "";
    }

    /// <summary>Returns the rows of a table of the project's sources. Empty if the file is missing.</summary>
    public static T[] ReadRows<T>(string fileName, string jsonKey) => Read(fileName, jsonKey, TableFormatter<T>.Instance.ReadJson)!;

    /// <summary>Returns a table's rows as records of a type that has only some of the table's members.</summary>
    internal static T[] ReadParts<T>(string fileName, string jsonKey) where T : class => Read(fileName, jsonKey, row => new SplitRow(row).Read<T>());

    static T[] Read<T>(string fileName, string jsonKey, Func<System.Text.Json.JsonElement, T> read)
    {
        var text = ReadDataFromExternalFile("Assets/ResourceBundles/Data/Table/GameData/" + fileName);
        if (text == "")
            return [];
        using var document = TableJson.Parse(text);
        return [.. document.RootElement.GetProperty(jsonKey).EnumerateArray().Select(read)];
    }
}
