namespace VYRShareLib;

/// <summary>The mistakes found while tables are read, by file.</summary>
public class DataManagerErrorTracker
{
    readonly Dictionary<string, List<string>> _readDataErrorList = [];

    /// <summary>A line for each mistake, which begins with its file.</summary>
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

    /// <summary>The number of files with mistakes, not of mistakes.</summary>
    public int GetErrorCount() => _readDataErrorList.Count;

    public void ClearErrorList() => _readDataErrorList.Clear();

    public void PrintError()
    {
        foreach (var line in Lines)
            VYRLog.Warn(line);
    }
}
