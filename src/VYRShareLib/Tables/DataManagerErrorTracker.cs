namespace VYRShareLib;

/// <summary>Collects the mistakes that loaders find in table files.</summary>
public class DataManagerErrorTracker
{
    readonly Dictionary<string, List<string>> _readDataErrorList = [];

    /// <summary>One line for each mistake, beginning with its file.</summary>
    public IEnumerable<string> Lines => _readDataErrorList.SelectMany(file => file.Value.Select(message => $"{file.Key}: {message}"));

    public void AddErrorMessage(string fileName, string msg)
    {
        if (!_readDataErrorList.TryGetValue(fileName, out var messages))
        {
            messages = [];
            _readDataErrorList.Add(fileName, messages);
        }
        messages.Add(msg);
    }

    /// <summary>Returns the number of files with mistakes, not of mistakes.</summary>
    public int GetErrorCount() => _readDataErrorList.Count;

    public void ClearErrorList() => _readDataErrorList.Clear();

    public void PrintError()
    {
        foreach (var line in Lines)
            VYRLog.Warn(line);
    }
}
