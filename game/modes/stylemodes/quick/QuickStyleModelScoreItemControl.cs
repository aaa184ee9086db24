/*
 * Shows one model's scores as a row that can slide in. Create makes the row under a parent, Init
 * fills in its picture and numbers, and PlayEnterEffect, called separately, brings it into view.
 */
namespace Hemline;

/// <summary>One model's line on the score sheet.</summary>
public sealed class QuickStyleModelScoreItemControl : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    RawPicture m_ModelIconImage = null!;

    [Bind]
    Label m_ModelIndex = null!,
        m_ColorScore = null!,
        m_StyleScore = null!,
        m_Bonus = null!;

    /// <summary>The part that slides in.</summary>
    [Bind]
    Node m_Parent = null!;

    public static QuickStyleModelScoreItemControl Create(Node parent) =>
        KivoLoad.Instantiate<QuickStyleModelScoreItemControl>("QuickStyleModelScoreItem", parent)!;

    public void Init(QuickSyleModelScoreData score, string clientId)
    {
        // For an unknown client the picture stays as it is, and the numbers are still filled in.
        if (GLDControl.CharacterUnit.GetClientBeanByID(clientId) is { } client)
            m_ModelIconImage.Picture = ResourceManager.Load<Picture>(client.GetClientImage(1));
        // The index counts from 0, so the first model is shown as 1.
        m_ModelIndex.Value = $"{score.ModelIndex + 1}";
        m_ColorScore.Value = $"{score.ColorScore}";
        m_StyleScore.Value = $"{score.StyleScore}";
        m_Bonus.Value = $"{score.Bonus}";
    }

    public void PlayEnterEffect(float seconds)
    {
        m_Parent.Active = true;
        // Only the end point is fixed here; the slide starts from wherever the part stands at that
        // moment.
        Tween.AnchoredX(m_Parent, 0, seconds).Ease(Ease.CubicOut);
    }
}
