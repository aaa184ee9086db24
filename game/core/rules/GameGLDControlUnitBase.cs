namespace Hemline;

/// <summary>
/// The rules of one subject: reads its tables, owns its part of the career, answers everybody's questions. It is made at the first question.
/// </summary>
public abstract class GameGLDControlUnitBase
{
    protected GameGLDControl Owner { get; private set; } = null!;
    protected GameGLDStateModel GLDStateModel => Owner.gldStateModel;
    protected GameGLDStateModel2 GLDStateModel2 => Owner.gldStateModel2;

    /// <summary>The name under which the record remembers that this unit has set up its part. It never changes.</summary>
    protected abstract string Key { get; }

    /// <summary>Which of the two records holds the unit's part.</summary>
    protected virtual int GetPart() => 1;

    /// <summary>Reads the tables. Touches no record.</summary>
    protected virtual void InitConfig() { }

    /// <summary>Creates the unit's part, once in a career.</summary>
    protected virtual void InitState() { }

    /// <summary>Brings the unit's part up to date, at every start.</summary>
    protected virtual void ValidateInit() { }

    /// <inheritdoc cref="GameGLDControl.Era"/>
    internal int Era { get; private set; }

    internal void Begin(GameGLDControl owner)
    {
        Owner = owner;
        Era = owner.Era;
        InitConfig();
        IUnitMarks record = GetPart() == 2 ? GLDStateModel2 : GLDStateModel;
        bool isNew = !record.IsUnitInited(Key);
        if (isNew)
        {
            InitState();
            record.SetUnitInited(Key);
        }
        ValidateInit();
        if (isNew)
            record.SaveState();
    }

    protected void SaveIf(bool save)
    {
        if (save)
            Owner.SaveState();
    }

    protected void Save2If(bool save)
    {
        if (save)
            Owner.SaveState2();
    }
}
