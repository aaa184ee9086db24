namespace Hemline;

/// <summary>A record that remembers which rule units have set up their part of it.</summary>
public interface IUnitMarks
{
    bool IsUnitInited(string unit);
    void SetUnitInited(string unit);
    bool SaveState();
}
