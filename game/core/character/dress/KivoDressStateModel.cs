/*
 * Stores the ids of the pieces each character wears, so that KivoRoleDress can put them on again;
 * the model reads and replaces one character's list at a time, and each replacement is saved at
 * once.
 */
namespace Hemline;

/// <summary>What each character wore last, by her role key.</summary>
public sealed class KivoDressStateData : KivoLockableStateData
{
    public Dictionary<string, List<string>> roleDressItemIds = [];

    public override string GetStateName() => "kivoDressState";

    public override string ToLogString() =>
        $"{base.ToLogString()}, roleDressItemIds [{roleDressItemIds.Count}]";

    public override KivoLockableStateData Create() => new KivoDressStateData();

    public override void CloneContent(KivoLockableStateData source)
    {
        base.CloneContent(source);
        // Copies the dictionary but shares the lists in it, so a list must be replaced and not
        // edited in place, or both copies change.
        roleDressItemIds = new(((KivoDressStateData)source).roleDressItemIds);
    }
}

public sealed class KivoDressStateModel : KivoLockableStateModel<KivoDressStateData>
{
    /// <summary>Keeps the list itself, and saves.</summary>
    public void UpdateRoleDressItems(string roleId, List<string> dressItemIds)
    {
        _data.roleDressItemIds[roleId] = dressItemIds;
        Save();
    }

    /// <summary>
    /// Null for a character without a record.
    /// </summary>
    public List<string>? GetRoleDressItems(string roleId) =>
        _data.roleDressItemIds.GetValueOrDefault(roleId);
}
