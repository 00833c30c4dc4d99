namespace VYRShareLib;

/// <summary>A task of a scripted event that client and server do together.</summary>
public class SyncTask
{
    public int id; // id of the script's node, which several tasks share
    public eSyncTaskType syncType;
    public List<SyncTaskValue> values = [];

    /// <summary>One variable for each value. Set when the server links its tables.</summary>
    public List<SyncVariable> variables = [];

    public void AddValue(string strValue)
    {
        var value = new SyncTaskValue();
        value.SetValue(strValue);
        values.Add(value);
    }
}
