namespace VYRClient;

public interface IUIBase
{
    int ID { get; }

    /// <summary>Path of the window's template.</summary>
    string Name { get; }

    void Init();
    void Show();
    void Hide();
    void _Delete();
    void Refresh();
    void Lock(bool isLock);
}
