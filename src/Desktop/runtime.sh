# For Linux's allocator, which reads this only when a program starts. A software renderer clears each new texture at once:
# that takes 60 ms for an atlas page in small pages of memory, and 5 ms in huge ones. Few arenas keep the waste of those low.
export GLIBC_TUNABLES="glibc.malloc.hugetlb=1:glibc.malloc.arena_max=2${GLIBC_TUNABLES:+:$GLIBC_TUNABLES}"
