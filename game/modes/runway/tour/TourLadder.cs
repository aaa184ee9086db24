namespace Hemline;

/// <summary>The thresholds of a tour's points: one for each phase, and the prize brand's at the top.</summary>
public sealed class TourLadder(FashionTourConfigBean row)
{
    /// <summary>What <see cref="Reached"/> answers for the prize brand.</summary>
    public int Top => row.RewardPoints.Count;

    public int GetNextPhasePoint(int points) =>
        row.RewardPoints.FirstOrDefault(threshold => threshold > points, row.RewardBrandPoint);

    /// <summary>How many phases are passed with so many points.</summary>
    public int Passed(int points) => row.RewardPoints.Count(threshold => points >= threshold);

    /// <summary>How full the bar is. Each step has the same share of it, however many points it takes.</summary>
    public float RefreshProgress(int points)
    {
        if (points >= row.RewardBrandPoint)
            return 1;
        int passed = Passed(points),
            from = passed == 0 ? 0 : row.RewardPoints[passed - 1];
        return (passed + (float)(points - from) / (GetNextPhasePoint(points) - from)) / (Top + 1);
    }

    /// <summary>The one step that is paid on the way between two totals: a phase, <see cref="Top"/>, or none.</summary>
    public int? Reached(int before, int after)
    {
        bool IsCrossed(int threshold) => before < threshold && after >= threshold;
        for (int phase = 0; phase < Top; phase++)
            if (IsCrossed(row.RewardPoints[phase]))
                return phase;
            else if (IsCrossed(row.RewardBrandPoint))
                return Top;
        return null;
    }
}
