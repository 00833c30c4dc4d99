namespace VYRShareLib;

/// <summary>The mistakes found while tables are read, by file.</summary>
public class DataManagerErrorTracker
{
    readonly Dictionary<string, List<string>> _readDataErrorList = [];

    public IReadOnlyDictionary<string, List<string>> Errors => _readDataErrorList;

    public void AddErrorMessage(string fileName, string msg)
    {
        if (!_readDataErrorList.TryGetValue(fileName, out var messages))
            _readDataErrorList.Add(fileName, messages = []);
        messages.Add(msg);
    }

    /// <summary>The number of files with mistakes, not of mistakes.</summary>
    public int GetErrorCount() => _readDataErrorList.Count;

    public void ClearErrorList() => _readDataErrorList.Clear();

    /// <summary>One log line for each mistake.</summary>
    public void PrintError()
    {
        foreach (var (file, messages) in _readDataErrorList)
        {
            foreach (string message in messages)
                VYRLog.Warn($"{file}: {message}");
        }
    }
}
