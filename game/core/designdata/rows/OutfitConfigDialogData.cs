/*
 * Adds no members to ChallengeDialog; the separate type keeps these rows apart from
 * OotdConfigDialogData.
 */
namespace Hemline;

public sealed class OutfitConfigDialogData : ChallengeDialog;
