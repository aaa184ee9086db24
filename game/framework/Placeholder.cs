/*
 * Declares an empty static class that holds no members or state.
 */
namespace Hemline;

static class Placeholder;
