namespace VYRShareLib;

/// <summary>The tasks of one scripted event.</summary>
public class SyncTaskList
{
    public string name = "";
    public List<SyncTask> taskList = [];
}
