namespace Hemline.Spare;

/// <summary>Makes tasks, for a game that looks after them itself.</summary>
public interface ITaskManager : ITaskFactory;
